import type { Raggruppamento } from '@/domain/accounts/movimenti';
import { histogramBars } from './histogram-bars';

it.each<[Raggruppamento, string, string]>([
  ['GIORNI', '2026-12-21 lunedì', '21/12'],
  ['SETTIMANE', '2026-12-21 - 2026-12-27', '21/12 - 27/12'],
  ['MESI', '2026-12 dicembre', '12/2026'],
  ['ANNI' as never, '2026', '2026'],
])('labels a column grouped by %s, and sums it to the cent', (raggruppamento, key, label) => {
  const period = { entrate: 0.3, uscite: -0.1, movimenti: [] };
  expect(histogramBars({ header: { raggruppamento }, dati: { [key]: period } }, 'it')).toEqual([
    { ...period, label, net: 0.2 },
  ]);
});
