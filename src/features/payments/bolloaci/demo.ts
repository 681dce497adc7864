import type { DemoPart } from '@/demo/demo-part';
import type { Bollo } from './bollo';

const DUE = {
  importo: 187.36,
  importoInteressi: 0,
  importoSanzioni: 0,
  commissioniOperazione: 1.87,
  commissioneServizio: 0.5,
  totaleAddebito: 189.73,
};

export const demo: DemoPart = {
  rules: `
GET    BOLLOACI_BOZZE ~/bolloaci/bozze bolloaci-bozze
GET    BOLLOACI_INVIATI ~/bolloaci/inviati bolloaci-inviati
GET    BOLLOACI_PARAMETRI ~/bolloaci/parametri bolloaci-parametri
POST   BOLLOACI_CONTROLLO ~/bolloaci/controllo bolloaci-controllo sent
POST   BOLLOACI_AUTORIZZA ~/autenticazione/dispo/PAGACI/autorizza bolloaci-autorizza
`,
  checks: { '/bolloaci/controllo': () => DUE },
  bookings: {
    PAGACI: {
      causale: '4F',
      origin: '98',
      verb: 'Bollo ACI',
      category: 40,
      read: (order: Bollo) => ({
        account: order.contoAddebito,
        amount: order.totaleAddebito,
        text: order.identificativoMezzo,
        reference: order.id,
      }),
    },
  },
};
