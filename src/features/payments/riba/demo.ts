import type { DemoPart } from '@/demo/demo-part';
import type { Riba, RibaOrder } from './riba';

const FEES = 1.2;
const sum = (receipts: readonly Riba[], more = 0) =>
  Math.round(receipts.reduce((total, { importo }) => total + (importo ?? 0), more) * 100) / 100;

export const demo: DemoPart = {
  rules: `
GET    RIBA_PARAMETRI ~/riba/parametri riba-parametri
GET    RIBA_ELENCO ~/riba/elenco riba-elenco
`,
  checks: {
    '/riba/controllo': ({ id, listAvvisiRest = [] }: RibaOrder) => ({
      numElementi: id,
      importoPagamento: sum(listAvvisiRest),
      importoCommissioni: FEES,
      totaleImportoPagamento: sum(listAvvisiRest, FEES),
      avvisiList: listAvvisiRest,
    }),
  },
  bookings: {
    PAGEFFETTI: {
      causale: '31',
      origin: '45',
      verb: 'Effetti',
      category: 95,
      read: (order: RibaOrder) => ({
        account: order.codiceRapporto,
        amount: order.totaleImportoPagamento,
        party: order.avvisiList?.map(({ creditore }) => creditore).join(', '),
        reference: order.id,
      }),
    },
  },
  /** The list contains the unpaid receipts for one tax code. */
  answer: ({ url, params }, answer, { notes }) => {
    const paid = (notes.get('riba') ?? []) as readonly Riba['numeroRicevuta'][];
    if (/\/PAGEFFETTI\/autorizza\//.test(url)) {
      const { avvisiList } = (answer as { readonly disposizione: RibaOrder }).disposizione;
      notes.set('riba', [...paid, ...(avvisiList ?? []).map(({ numeroRicevuta }) => numeroRicevuta)]);
    }
    return /\/riba\/elenco\//.test(url)
      ? (answer as readonly Riba[]).filter(
          ({ numeroRicevuta, codiceFiscale }) =>
            !paid.includes(numeroRicevuta) && codiceFiscale === params.get('codiceFiscale'),
        )
      : undefined;
  },
};
