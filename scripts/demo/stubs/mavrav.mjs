import { accounts, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

const inEuro = accounts.filter(({ rapporto }) => !rapporto.isEstero);
const YEAR = 2026;

/** A bulletin as the server returns it. */
const bulletin = ({ id, number, amount, due, state }) => ({
  id,
  bozza: null,
  contoAddebito: mainAccount.rapporto.id,
  numeroBollettino: number,
  importo: amount,
  divisa: 'EUR',
  condivisione: [],
  dataScadenza: due,
  statoDisposizione: state ?? null,
  datiPagamento: state
    ? {
        importoBollettino: amount,
        commissioni: 0,
        importoQuietanza: amount,
        dataContabile: due,
        dataScadenza: due,
        dataPrenotazione: due,
        chiaveQuietanza: { annoInserimento: YEAR, progressivoInserimento: id },
      }
    : null,
  inviato: state ? { importo: amount } : null,
});

const parameters = (name, limits) => ({
  rapporti: usable(inEuro),
  parametri: {
    [`DEFAULT.TIPO${name}`]: `PAG${name}`,
    [`DEFAULT.PAG${name}_SALDO_DISPONIBILE`]: true,
    ...limits,
  },
});

/** Response to the check of an order. The demo overwrites it with the request's fields, and fills in `{importo}`. */
const checked = (id) => ({
  id,
  divisa: 'EUR',
  stato: null,
  statoDisposizione: 'NON_AUTORIZZATO',
  revocabile: false,
  annullabile: false,
  datiPagamento: {
    importoBollettino: '{importo}',
    commissioni: 0,
    importoQuietanza: '{importo}',
    dataContabile: '@+0b',
    chiaveQuietanza: { annoInserimento: YEAR, progressivoInserimento: id },
  },
});

const sentAway = authorised({ stato: 'INVIATO', statoDisposizione: 'INVIATO' });

export default {
  'mav-parametri': parameters('MAV', { 'PAGMAV.NUMBONIFICI_AUTORIZZATI': 10, 'PAGMAV.NUMBOZZE': 10 }),
  'mav-get-bozze': [
    {
      ...bulletin({ id: 41, number: '07731000041733517', amount: 184.5 }),
      bozza: { dataUltimaModifica: '@-3dT19:40' },
    },
  ],
  'mav-get-inviati': [
    bulletin({ id: 42, number: '07731000029811604', amount: 62, due: '@-26bT00:00', state: 'INVIATO' }),
  ],
  'mav-controllo': checked(731061),
  'mav-autorizza': sentAway,
  'mavsp-autorizza': sentAway,
  'rav-parametri': parameters('RAV', { 'PAGRAV.NUMRAV_AUTORIZZATI': 10, 'PAGRAV.NUMBOZZE': 10 }),
  'rav-bozze': [],
  'rav-inviati': [
    bulletin({ id: 43, number: '00077310004417230', amount: 38.9, due: '@-41bT00:00', state: 'INVIATO' }),
  ],
  'rav-controllo': checked(731071),
  'rav-autorizza': sentAway,
};
