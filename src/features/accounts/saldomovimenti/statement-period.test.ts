import { accountKind, searchedPeriod, standardPeriod } from './statement-period';

describe('the period of a statement', () => {
  it.each([
    [{ servizio: 1, isEstero: false }, 'ESTRATTOCONTOITALIA'],
    [{ servizio: 1, isEstero: true }, 'ESTRATTOCONTOESTERO'],
    [{ servizio: 4, isEstero: true }, 'ESTRATTOCONTODEPOSITO'],
    [{ servizio: 7 }, undefined],
  ])('depends on the kind of account: %o', (account, kind) => {
    expect(accountKind(account)).toBe(kind);
    const parametri = {
      [`DEFAULT.${kind}.DATA_INIZIALE`]: '2026-10-24',
      [`DEFAULT.${kind}.DATA_FINALE`]: '2026-12-23',
    };
    expect(standardPeriod(accountKind(account), parametri)).toEqual(
      kind ? { dataIniziale: '2026-10-24', dataFinale: '2026-12-23' } : {},
    );
  });

  it.each([
    [undefined, undefined],
    [{ importo: 5 }, undefined],
    [{ dataEsecuzione: '2026-12-01T00:00' }, { dataIniziale: '2026-12-01', dataFinale: null }],
    [
      { dataEsecuzione: { startDate: '2026-11-01', endDate: '2026-11-30' } },
      { dataIniziale: '2026-11-01', dataFinale: '2026-11-30' },
    ],
  ])('comes from the result of a search: %o', (payload, period) => {
    expect(searchedPeriod(payload)).toEqual(period);
  });
});
