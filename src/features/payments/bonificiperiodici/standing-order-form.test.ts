import { fromChanged } from './modifica';
import { StandingOrder } from './standing-order';
import { StandingOrderSettings, toForm } from './standing-order-form';
import { allowedActions } from './standing-order-tiles';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-01-05T09:00:00Z') }));
afterEach(() => void vi.useRealTimers());

const first = { dataPrimaRata: '2027-03-10' };
const ended = { disposizione: { tipoDisposizione: 'S', dataFineDisposizione: '2026-12-31' } };
const draft = { dataUltimaModifica: '2027-01-01' };

it.each<[string, string, boolean, StandingOrder, object]>([
  ['one made again begins today', '', false, { disposizione: first }, { dataPrimoPagamento: '2027-01-05' }],
  ['a draft keeps its day', '', false, { disposizione: first, bozza: draft }, first],
  ['so does one that is changed', '', true, { disposizione: first }, first],
  ['an end that has passed is chosen anew', '', false, ended, { dataScadenza: null }],
  ['unless the order is changed', '', true, ended, { dataScadenza: '2026-12-31' }],
  [
    'the end of the month, as the simple choice says it',
    '',
    false,
    { disposizione: { flagFineMese: true } },
    { tipoGiorno: 'F', fineMese: false, dataPrimoPagamento: '2027-01-31' },
  ],
  [
    'the end of the month, as the full choice says it',
    'DEFAULT',
    false,
    { disposizione: { fineMese: true, giornoSelezionato: 5 } },
    { tipoGiorno: '', fineMese: true, giorno: null, dataPrimoPagamento: '2027-01-05' },
  ],
])('an order fills the form: %s', (_, tipoData, isChange, order, expected) => {
  const { dataPrimaRata: dataPrimoPagamento, ...fields } = expected as typeof first;
  expect(toForm(order, { tipoData } as StandingOrderSettings, isChange)).toMatchObject({
    ...(dataPrimoPagamento && { dataPrimoPagamento }),
    ...fields,
  });
});

it.each<[StandingOrder, string]>([
  [{ disposizione: { statoDisposizione: 'A' } }, 'modificabile sospendibile revocabile'],
  [{ disposizione: { statoDisposizione: 'A' }, semaforo: true }, ''],
  [{ disposizione: { statoDisposizione: 'S' } }, 'riattivabile'],
  [{ disposizione: { statoDisposizione: 'R' }, dataInserimentoRevoca: '2027-01-06' }, 'riattivabile'],
  [{ disposizione: { statoDisposizione: 'R' }, dataInserimentoRevoca: '2027-01-04' }, ''],
  [{ disposizione: { statoDisposizione: 'C' } }, ''],
])('%o allows "%s"', (order, allowed) => {
  const flags = Object.entries(allowedActions(order)).filter(([, isAllowed]) => isAllowed);
  expect(flags.map(([name]) => name).join(' ')).toBe(allowed);
});

it('shows of a change what the server has taken, and whom the order pays', () => {
  const opened = {
    beneficiario: { anagrafica: 'Lucia', codiceIban: 'OLD' },
    disposizione: { tipoDisposizione: 'S', importoBase: 40 },
  };
  const people = [{ canaleComunicazione: 'EMAIL', destinatario: 'l@example.org' }];
  const customData = JSON.stringify({
    importo: 45,
    causale: 'Affitto',
    codiceIban: 'NEW',
    dataFineDisposizione: '2028-01-31',
    condivisione: JSON.stringify(people),
  });
  expect(fromChanged(opened, { id: { codiceDisposizione: '81' }, customData })).toEqual({
    id: '81',
    condivisione: people,
    beneficiario: { anagrafica: 'Lucia', codiceIban: 'NEW' },
    disposizione: {
      importoBase: 45,
      motivazioneOrdine: 'Affitto',
      dataFineDisposizione: '2028-01-31',
      tipoDisposizione: 'S',
    },
  });
});
