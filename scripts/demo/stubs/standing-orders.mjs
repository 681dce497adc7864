import { BANKS, contact } from '../life/contacts.mjs';
import { accounts, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

const PERIODS = {
  SE: 'Settimanale',
  ME: 'Mensile',
  BI: 'Bimestrale',
  TR: 'Trimestrale',
  AN: 'Annuale',
};
const STATES = { A: 'Attivo', S: 'Sospeso', R: 'Revocato' };

/**
 * Standing orders: number, payee, reason, amount, period, state, days since the setup, and payment dates relative to
 * today. The one with dates in months ("1M") pays at the end of every month.
 */
const ORDERS = `
2819000070 | Scuola di Musica Armonici | Corso di pianoforte di Ada | 120 | ME | A | 110 | 7b 37b 68b 98b
2819000071 | Gruppo Sportivo Valdirena | Corso di nuoto             | 85  | ME | A | 125 | 1M 2M 3M
2819000072 | Condominio Via dei Tigli  | Spese condominiali         | 95  | TR | A | 300 | 20b 111b 203b 294b
2819000073 | Tommaso Vidalin           | Posto auto                 | 60  | ME | S | 210 | 84b 114b 145b 175b
`;

const account = mainAccount.rapporto;
const payer = { contoAddebito: account.id, codiceIban: account.iban, anagrafica: account.intestazione };

function order({ to, reason, amount, period = 'ME' }) {
  const [{ iban, bic }] = contact(to).iban;
  return {
    ordinante: payer,
    beneficiario: { anagrafica: to, tipoCoordinate: null, codiceIban: iban, codiceBic: bic },
    condivisione: [],
    disposizione: {
      tipoImporto: 'F',
      importoBase: amount,
      tipoPeriodo: 'F',
      periodo: period,
      motivazioneOrdine: reason,
      tipoDisposizione: 'R',
      numeroRateTotali: null,
      tabellaRate: [],
    },
  };
}

const orders = ORDERS.trim()
  .split('\n')
  .map((line) => {
    const [code, to, reason, amount, period, state, since, paid] = line.split('|').map((part) => part.trim());
    const days = paid.split(' ');
    const { disposizione, ...rest } = order({ to, reason, amount: Number(amount), period });
    return {
      ...rest,
      id: Number(code),
      dataInserimento: `@-${since}dT10:12`,
      statoDisposizione: 'INVIATO',
      descrizioneMotivazioneOrdine: reason,
      destinatario: {
        denominazioneBanca: BANKS[rest.beneficiario.codiceIban.slice(5, 10)],
        denominazioneSportello: 'VALDIRENA',
        codiceBic: rest.beneficiario.codiceBic,
      },
      disposizione: {
        ...disposizione,
        codiceDisposizione: code,
        statoDisposizione: state,
        descrizioneStato: STATES[state],
        descrizionePeriodo: PERIODS[period],
        dataPrimaRata: `@-${days.at(-1)}`,
        ...(days[0].endsWith('M') && byCalendar(Number(amount))),
        commissioneOrdinante: 0,
      },
      days,
    };
  });

function byCalendar(importo) {
  const lastDays = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
  const tabellaRate = lastDays.map((giorno, index) => ({ giorno, mese: index + 1, importo }));
  return { tipoPeriodo: 'V', flagFineMese: true, tabellaRate };
}

/** Payments made by a standing order. */
const payments = ({ days, ordinante, beneficiario, disposizione }) =>
  days.map((day, index) => ({
    dataInserimento: `@-${day}T00:00`,
    dataValuta: `@-${day}T00:00`,
    importoMovimento: disposizione.importoBase,
    divisa: 'E',
    funzioneMovimento: 'EVAS',
    statoMovimento: 'ES',
    anagraficaOrdinante: ordinante.anagrafica,
    intestazione: ordinante.anagrafica,
    anagraficaBeneficiario: beneficiario.anagrafica,
    ibanBeneficiario: beneficiario.codiceIban,
    codiceBicBeneficiario: beneficiario.codiceBic,
    croOperazione: `${disposizione.codiceDisposizione}${days.length - index}`,
    rapporto: `${ordinante.contoAddebito}`,
  }));

export default {
  'bonifico-ripetitivo-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    tipoImporto: { F: 'Fisso', V: 'Variabile' },
    tipoPeriodo: { F: 'Fissa', V: 'Variabile' },
    periodo: PERIODS,
    statiAttivi: STATES,
    statiStorici: { C: 'Chiuso', D: 'Annullato', E: 'Errato' },
    parametri: {
      'BONIFICORIPETITIVO.MOSTRADATAPRIMOPAGAMENTO': true,
      'BONIFICORIPETITIVO.NUMBONIFICI_AUTORIZZATI': 10,
      'BONIFICORIPETITIVO.NUMBOZZE': 10,
      'DEFAULT.BONIFICORIPETITIVO.TIPODATA': 'SEMPLICE',
      'DEFAULT.BONIFICORIPETITIVO.IBANESTERO': true,
      'DEFAULT.BONIFICORIPETITIVO.RICERCA_AVANZATA': true,
      'DEFAULT.BONIFICORIPETITIVO.DATA_INIZIALE': '@-365dT00:00',
      'DEFAULT.BONIFICORIPETITIVO.DATA_FINALE': '@+0dT00:00',
      'DEFAULT.BONIFICORIPETITIVO.NUMBON': 50,
      'DEFAULT.BONIFICORIPETITIVO.SOSPENDISUBITO': true,
      'DEFAULT.BONIFICORIPETITIVO.SOSPENDI.DATA_INIZIALE': 30,
      'DEFAULT.BONIFICORIPETITIVO.ATTIVASUBITO': true,
    },
  },
  'bonifico-ripetitivo-inviati': orders.map(({ days: _, ...sent }) => sent),
  'bonifico-ripetitivo-movimenticontabili': Object.fromEntries(
    orders.map((sent) => [sent.disposizione.codiceDisposizione, payments(sent)]),
  ),
  'bonifico-ripetitivo-bozze': [
    {
      ...order({ to: 'Franca Zanotelli', reason: 'Ripetizioni di inglese', amount: 40 }),
      id: 81,
      bozza: { dataUltimaModifica: '@-4dT21:20' },
    },
  ],
  'bonifico-ripetitivo-autorizza': authorised({
    dataInserimento: '@+0dT12:00',
    statoDisposizione: 'INVIATO',
    disposizione: { statoDisposizione: 'A', descrizioneStato: 'Attivo' },
  }),
};
