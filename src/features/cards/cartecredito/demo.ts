import type { DemoPart } from '@/demo/demo-part';

const CONSENT = 'cartasi';

interface Movement {
  readonly trxDate: string;
  readonly category: number | null;
  /** IBAN that identifies the card. */
  readonly account: string;
  /** Category that the visitor has chosen. */
  readonly idCategoriaPfm?: number;
}

export const demo: DemoPart = {
  rules: `
GET    MOVIMENTI_CARTE_PARAMETRI ~/movimenti/carte/parametri/credito cartasi-parametri
GET    MOVIMENTI_CARTE ~/movimenti/carte/transaction cartasi-movimenti
GET    CARTASI_CONSENSO ~/cartasi/consenso riscontro
POST   CARTASI_CONSENSO ~/cartasi/consenso riscontro
GET    CARTASI_SSOOBJECT ~/cartasi/ssoObject cartasi-ssoObject
`,
  answer: ({ method, url, params }, answer, { notes }) => {
    if (url.endsWith('/cartasi/consenso')) {
      if (method === 'POST') notes.set(CONSENT, true);
      return { consenso: notes.has(CONSENT) };
    }
    if (!url.endsWith('/movimenti/carte/transaction')) return undefined;
    const values = (answer as { readonly values: readonly Movement[] }).values
      .filter(
        ({ account, trxDate }) =>
          account === params.get('account') &&
          trxDate >= params.get('dateFrom')! &&
          trxDate <= params.get('dateTo')!,
      )
      .map(({ idCategoriaPfm, ...movement }) => ({
        ...movement,
        category: idCategoriaPfm ?? movement.category,
      }));
    return { values, totalCount: values.length };
  },
};
