import { contact } from '../life/contacts.mjs';
import { accounts, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

const YEAR = 2026;
const FEES = 1;

/** A bulletin as the server returns it. */
const bulletin = ({ id, to, sia, reference, amount, due, isSent }) => ({
  id,
  bozza: isSent ? null : { dataUltimaModifica: '@-2dT21:05' },
  contoAddebito: mainAccount.rapporto.id,
  importo: amount,
  dataScadenza: due,
  dataPrenotazione: due,
  datiBollettino: {
    codiceIdentificativo: { codiceSia: sia, riferimentoCreditore: reference },
    iban: contact(to).iban[0].iban,
    cinImporto: 'K',
    cinIntermedio: 'R',
    cinComplessivo: 'T',
    esenzione: '1',
  },
  datiPagamento: isSent
    ? {
        descrizioneCodiceSia: to,
        commissioni: FEES,
        importoQuietanza: amount + FEES,
        dataValuta: due,
        chiaveQuietanza: { annoInserimento: YEAR, progressivoInserimento: id },
      }
    : null,
  condivisione: [],
  statoDisposizione: isSent ? 'INVIATO' : null,
});

export default {
  'freccia-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'DEFAULT.TIPOBB': 'BOLLETTINOBANCARIO',
      'DEFAULT.BOLLETTINOBANCARIO_SALDO_DISPONIBILE': true,
      'BOLLETTINOBANCARIO.NUMBOLLETTINI_AUTORIZZATI': 10,
      'BOLLETTINOBANCARIO.NUMBOZZE': 10,
    },
  },
  'freccia-bozze': [
    bulletin({
      id: 61,
      to: 'Scuola di Musica Armonici',
      sia: 'K417A',
      reference: '2026000000118204',
      amount: 180,
      due: '@+9bT00:00',
    }),
  ],
  'freccia-inviati': [
    bulletin({
      id: 62,
      to: 'Condominio Via dei Tigli',
      sia: 'K702T',
      reference: '2026000000004417',
      amount: 95,
      due: '@-40bT00:00',
      isSent: true,
    }),
  ],
  'freccia-controllo': {
    id: 731081,
    statoDisposizione: 'NON_AUTORIZZATO',
    datiPagamento: {
      commissioni: FEES,
      dataValuta: '@+0b',
      chiaveQuietanza: { annoInserimento: YEAR, progressivoInserimento: 731081 },
    },
  },
  'freccia-autorizza': authorised({ statoDisposizione: 'INVIATO' }),
};
