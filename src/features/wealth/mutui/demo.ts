import type { DemoPart } from '@/demo/demo-part';
import type { Rata } from './mutuo';

const STATES: Readonly<Record<string, string>> = { residue: 'RESIDUA', mora: 'MORA' };

export const demo: DemoPart = {
  // The lists of remaining and overdue instalments are parts of the repayment plan.
  answer: ({ url }, answer) => {
    const [, list = ''] = /\/finanziamenti\/(residue|mora)\//.exec(url) ?? [];
    if (!list) return undefined;
    const { rate } = answer as { readonly rate: readonly Rata[] };
    return { rate: rate.filter(({ stato }) => stato === STATES[list]) };
  },
  rules: `
GET    MUTUI_PARAMETRI ~/finanziamenti/parametri mutui-parametri
GET    MUTUI_PROGRESSIVI ~/finanziamenti/elencoprogressivi mutui-progressivi
GET    MUTUI_AMMORTAMENTO ~/finanziamenti/(ammortamento|residue|mora) mutui-ammortamento
GET    MUTUI_DETTAGLIO_GARANZIA ~/finanziamenti/garanzie/(.+)/(.+) mutui-dettaglio-garanzia
GET    MUTUI_GARANZIE ~/finanziamenti/garanzie mutui-garanzie
GET    MUTUI_DETTAGLIO_CONTRIBUTO ~/finanziamenti/contributi/(.+)/(.+) mutui-dettaglio-contributo
GET    MUTUI_CONTRIBUTI ~/finanziamenti/contributi mutui-contributi
GET    MUTUI_DETTAGLIO ~/finanziamenti mutui-dettaglio
`,
};
