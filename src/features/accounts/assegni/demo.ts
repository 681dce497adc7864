import type { DemoPart } from '@/demo/demo-part';

/** The demo's only account with cheque books. */
const ACCOUNT = '106000029863';

export const demo: DemoPart = {
  rules: `
GET    ASSEGNI_STAMPA ~/assegni/stampa/dettaglio/(.+) documento.pdf
`,
  answer: ({ url, params }) =>
    url.endsWith('/assegniItalia') && params.get('codiceRapporto') !== ACCOUNT
      ? { datiGenerali: { numeroTotaleCarnet: 0, totaleAssegniManoCliente: 0 }, carnet: [] }
      : undefined,
};
