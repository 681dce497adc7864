import { contact } from '../life/contacts.mjs';
import { accounts, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

const inEuro = accounts.filter(({ rapporto }) => !rapporto.isEstero);

/** The list of payments and the latest orders use the same URL, but different fields, so a record has both. */
const link = ({ id, to, by = 'telefono', amount, reason, days, state, pin = null }) => {
  const { telefono, email } = contact(to);
  const day = `@-${days}bT10:20`;
  return {
    id,
    idZovuz: id,
    bozza: null,
    contoAddebito: mainAccount.rapporto.id,
    contoAddebitoIban: mainAccount.rapporto.iban,
    ibanAddebito: mainAccount.rapporto.iban,
    beneficiario: to,
    nomeBeneficiario: to,
    contattoBeneficiario: by === 'email' ? email[0].indirizzo : telefono[0].numero,
    importo: amount,
    totale: -amount,
    segno: 'D',
    divisa: 'EUR',
    causale: reason,
    pin,
    condivisione: [],
    descrizione: 'Pagamento Zovuz',
    dataInvio: day,
    dataValuta: day,
    dataEsecuzione: day,
    timestampInserimento: day,
    statoBonifico: state,
    stato: state,
    statoDisposizione: 'INVIATO',
    reinoltra: state === 'SUBMITTED',
  };
};

export default {
  'zovuz-parametri': {
    rapporti: usable(inEuro),
    parametri: {
      'DEFAULT.BONIFICOSEPA_SALDO_DISPONIBILE': true,
      'ZOVUZ.IMPORTO_MASSIMALE': 500,
      'ZOVUZ.IMPORTO_MINIMALE_PIN': 100,
      'ZOVUZ.INSTANT': true,
      'ZOVUZ.TIPO_BENEFICIARIO': ['CELLULARE', 'EMAIL'],
      'ZOVUZ.MAX_GIORNI': 90,
      'ZOVUZ.MOBILE.RUBRICA.MODO': 'RUBRICA_QVD,RUBRICA_SMARTPHONE',
      'ZOVUZ.NUMINVIATI': 10,
      'ZOVUZ.NUMBOZZE': 10,
      'ZOVUZ.FILTRO_STATI': ['A', 'E', 'F', 'R', 'X'],
      'ZOVUZ.DATA_INIZIALE': '@-90d',
      'ZOVUZ.DATA_FINALE': '@+0d',
    },
  },
  'zovuz-bozze': [
    {
      ...link({ id: 5101, to: 'Elia Torresendi', amount: 18, reason: 'Biglietti del treno', days: 0 }),
      bozza: { dataUltimaModifica: '@-3dT19:40' },
      dataInvio: '@+5bT12:00',
      instant: true,
      pin: null,
      statoBonifico: null,
      statoDisposizione: null,
    },
  ],
  'zovuz-inviati': [
    link({
      id: 5091,
      to: 'Matteo Sordelli',
      amount: 35,
      reason: 'Cena di sabato',
      days: 2,
      state: 'SUBMITTED',
    }),
    link({
      id: 5087,
      to: 'Carla Meneghesso',
      by: 'email',
      amount: 120,
      reason: 'Regalo per Ada',
      days: 19,
      state: 'EXECUTED',
      pin: '40817',
    }),
    link({ id: 5082, to: 'Ivo Bressanin', amount: 9.5, reason: 'Giornale', days: 41, state: 'EXPIRED' }),
  ],
  'zovuz-pin': '73104',
  'zovuz-autorizza': authorised({
    idZovuz: '{id}',
    nomeBeneficiario: '{beneficiario}',
    ibanAddebito: '{contoAddebitoIban}',
    divisa: 'EUR',
    descrizione: 'Pagamento Zovuz',
    segno: 'D',
    dataValuta: '{dataInvio}',
    dataEsecuzione: '{dataInvio}',
    timestampInserimento: '@+0dT10:00',
    statoBonifico: 'SUBMITTED',
    stato: 'SUBMITTED',
    statoDisposizione: 'INVIATO',
    reinoltra: true,
  }),
  // 0 means that the link can't be sent again.
  'zovuz-inviolink': 0,
};
