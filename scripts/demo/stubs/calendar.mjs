import { contact } from '../life/contacts.mjs';

const appointment = (id, days, titolo) => ({
  id,
  idAppuntamento: 40 + id,
  titolo,
  data: `@${days}dT00:00`,
  modificabile: true,
  idOperazioneOneClick: null,
});

export default {
  'calendario-parametri': {
    periodicita: {
      SETTIMANALE: 'Ogni settimana',
      BISETTIMANALE: 'Ogni 2 settimane',
      MENSILE: 'Ogni mese',
      BIMESTRALE: 'Ogni 2 mesi',
      SEMESTRALE: 'Ogni 6 mesi',
      ANNUALE: 'Ogni anno',
    },
    intervallo: { D: 'Termine alla data', N: 'Termine dopo n. ricorrenze' },
    tipoAvviso: {
      GIORNO_STESSO: 'Il giorno stesso',
      GIORNO_PRIMA: 'Il giorno prima',
      DUE_GIORNI_PRIMA: 'Due giorni prima',
      SETTIMANA_PRIMA: 'Una settimana prima',
    },
    canali: ['SMS', 'EMAIL'],
    operazioneAssociata:
      `FINANZIAMENTIINFO MUTUI RICARICACELLULARE POSIZIONETITOLI PAGACI BONIFICOSEPA TITOLISCADENZA
      POSIZIONEGLOBALEINVESTIMENTI F24SPINFO PAGRAVSP BOLLETTINOPOSTALESSB CARTARICARICABILEDISPO F24SP
      BOLLETTINOBANCARIOSP PAGMAVSP`.split(/\s+/),
    numeroNotificheOggi: 0,
    pfmCalendarPatterns: [],
    altriParametri: { 'CALENDARIO.MOSTRA_TOOLTIP': true },
  },
  'appuntamenti-parametri': [
    appointment(1, '-6', 'Pagare il corso di nuoto'),
    appointment(2, '+0', `Bonifico a ${contact('Ada Ferrandini').alias}`),
    appointment(3, '+5', 'Spese condominiali'),
    appointment(4, '+12', 'Revisione della caldaia'),
    appointment(5, '+19', 'Ricarica cellulare'),
  ],
  'appuntamenti-oggi': 1,
  'appuntamenti-new': {
    id: 46,
    titolo: 'Spese condominiali',
    tipo: 'U',
    dettagliAppuntamentoPeriodico: null,
    operazioneAssociata: 'BONIFICOSEPA',
    importo: 95,
    note: null,
    modificabile: true,
    creatoDa: 'U',
    notifica: null,
    data: '@+5dT00:00',
    giorniFestiviPermessi: false,
    idOperazioneOneClick: null,
  },
};
