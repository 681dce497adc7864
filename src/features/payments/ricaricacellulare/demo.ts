import type { DemoPart } from '@/demo/demo-part';
import type { Ricarica } from './ricarica';

/** Invented operators. One of them charges a fee for every top-up. */
export const OPERATORS = [
  { codiceSia: 'ZEF01', denominazione: 'Zefira Telefonia', amounts: [5, 10, 15, 20, 25, 50], fee: 0 },
  { codiceSia: 'OND02', denominazione: 'Ondarella Mobile', amounts: [10, 20, 30], fee: 1 },
  { codiceSia: 'PAR03', denominazione: 'Parlavento', amounts: [10], fee: 0 },
];

const operatorOf = ({ codiceSia }: Ricarica) => OPERATORS.find((one) => one.codiceSia === codiceSia);

export const demo: DemoPart = {
  rules: `
GET    RICARICA_CELLULARE_BOZZE ~/ricaricacellulare/bozze ricarica-cellulare-bozze
GET    RICARICA_CELLULARE_GESTORI ~/ricaricacellulare/elencogestori ricarica-cellulare-gestori
GET    RICARICA_CELLULARE_INVIATI ~/ricaricacellulare/inviati ricarica-cellulare-inviati
GET    RICARICA_CELLULARE_PARAMETRI ~/ricaricacellulare/parametri ricarica-cellulare-parametri
POST   RICARICA_CELLULARE_AUTORIZZA ~/autenticazione/dispo/RICARICACELLULARE/autorizza ricarica-cellulare-autorizza
`,
  answers: [
    {
      method: 'GET',
      url: /\/ricaricacellulare\/tagliricarica\?.*codiceSia=(\w+)/,
      mock: 'ricarica-cellulare-tagli-$1',
    },
  ],
  checks: {
    '/ricaricacellulare/controllo': (order: Ricarica) => {
      const { denominazione, fee = 0 } = operatorOf(order) ?? {};
      const total = order.taglioRicarica ?? 0;
      return { nomeGestore: denominazione, taglioRicarica: total - fee, totaleAddebito: total };
    },
  },
  bookings: {
    RICARICACELLULARE: {
      causale: '2Z',
      origin: '98',
      verb: 'Ricarica cellulare',
      category: 52,
      read: (order: Ricarica) => ({
        account: order.codiceRapporto,
        amount: order.totaleAddebito,
        party: order.nomeGestore,
        text: order.numeroCellulare,
        reference: order.id,
      }),
    },
  },
};
