import { balanceDetails } from './balance-details';

it.each([
  [{}, 'saldoContabile'],
  [{ operazioniNonContabilizzate: 0, fido: 0, cambio: '' }, 'saldoContabile'],
  [{ operazioniNonContabilizzate: -3, fido: 100 }, 'saldoContabile nonContabilizzate fido'],
  [{ cambio: '1,08' }, 'saldoContabile cambio'],
])('shows the details of a balance with %j: %s', (figures, expected) => {
  const details = balanceDetails({ divisa: 'EUR', saldoContabile: 5, saldoDisponibile: 7, ...figures });
  expect(details.map(({ title }) => title.replace('saldomovimenti.', '')).join(' ')).toBe(expected);
});
