import type { DemoPart } from '@/demo/demo-part';
import type { F24 } from './f24';

export const demo: DemoPart = {
  rules: `
GET    PARAMETRI_F24 ~/f24/parametri f24-parametri
GET    GET_INVIATI_F24 ~/f24/inviati f24-get-inviati
GET    GET_CODICI_UFFICI_F24 ~/f24/lookup/codiciUffici f24-codici-uffici
GET    GET_COMUNI_F24 ~/f24/lookup/codConcComuni f24-comuni
GET    GET_CODICI_IDENTIFICATIVI_F24 ~/f24/lookup/codiciIdentificativi f24-codici-identificativi
GET    GET_PROVINCE_F24 ~/f24/lookup/province f24-province
GET    GET_TRIBUTI_ERARIO_F24 ~/f24/lookup/codiciTributiErario f24-tributi-erario
GET    GET_TRIBUTI_REGIONI_F24 ~/f24/lookup/codiciTributiRegioni f24-tributi-regioni
GET    GET_TRIBUTI_ENTI_F24 ~/f24/lookup/codiciTributiEntiLocali f24-tributi-enti
`,
  checks: {
    // `iud` makes the receipt available right after the payment.
    '/f24/controllo': ({ id }: F24) => ({ revocabile: true, iud: `07731${String(id)}` }),
  },
  bookings: {
    F24SEMPLIFICATO: {
      causale: 'QO',
      origin: '80',
      verb: 'Delega F24',
      category: 90,
      read: (order: F24) => ({
        account: order.codiceRapporto,
        amount: Number(order.saldoFinale),
        day: order.dataOperazione,
        reference: order.id,
      }),
    },
  },
  /** Lists by province contain only the entries of the requested province. */
  answer: ({ url }, answer) => {
    const [, province] = /\/(?:codConcComuni|codiciUffici)\/(\w+)$/.exec(url) ?? [];
    return province && ((answer as Readonly<Record<string, unknown>>)[province] ?? []);
  },
};
