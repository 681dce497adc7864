import { contact } from '../life/contacts.mjs';

const appointment = (id, days, titolo, more = {}) => ({
  id,
  titolo,
  tipo: 'U',
  dettagliAppuntamentoPeriodico: null,
  operazioneAssociata: null,
  note: null,
  modificabile: true,
  creatoDa: 'U',
  notifica: null,
  data: `@${days}dT00:00`,
  giorniFestiviPermessi: true,
  idOperazioneOneClick: null,
  ...more,
});

/** A recurring appointment with an end date far in the future. */
const series = (id, days, titolo, periodicita, more) =>
  appointment(id, days, titolo, {
    tipo: 'P',
    dettagliAppuntamentoPeriodico: {
      periodicita,
      dataPrimaOccorrenza: `@${days}dT00:00`,
      intervalloRicorrenza: 'D',
      dataUltimaOccorrenza: '@+700dT00:00',
      numeroRicorrenze: null,
    },
    ...more,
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
    appointment(31, '-6', 'Corso di nuoto', { operazioneAssociata: 'BONIFICOSEPA', importo: 85 }),
    appointment(32, '+0', `Bonifico a ${contact('Ada Ferrandini').alias}`, {
      operazioneAssociata: 'BONIFICOSEPA',
      importo: 60,
      note: 'Regalo per Giulia',
    }),
    series(33, '-79', 'Mensa scolastica', 'MENSILE', { operazioneAssociata: 'PAGMAVSP', importo: 92.5 }),
    series(34, '-56', 'Spese condominiali', 'BIMESTRALE', {
      operazioneAssociata: 'BONIFICOSEPA',
      importo: 95,
      note: 'Scala B, interno 7',
    }),
    appointment(35, '+12', 'Revisione della caldaia'),
    appointment(36, '+19', 'Ricarica cellulare', { operazioneAssociata: 'RICARICACELLULARE', importo: 15 }),
    // Created by an order, so the customer can't edit it.
    appointment(37, '-15', 'generic.calendario.PAGACI', {
      operazioneAssociata: 'Bollo ACI',
      importo: 184.3,
      modificabile: false,
    }),
  ],
  // Fields that the server adds to a new appointment.
  'appuntamenti-new': { id: 46, modificabile: true },
};
