import { usable } from '../life/customer.mjs';
import { movementsOf } from '../life/movements.mjs';
import { mortgage } from '../life/wealth.mjs';

const { account, granted, left, rate } = mortgage;
const cents = (amount) => Math.round(amount * 100) / 100;
const interest = (debt) => cents((debt * rate) / 1200);

/** Paid instalments among the account's movements, newest first. */
const booked = movementsOf(account).filter(({ descrizioneAggiuntiva }) =>
  /^Rata del mutuo/.test(descrizioneAggiuntiva),
);
const instalment = -booked[0].totale;
const DAYS_OF_A_MONTH = 30.4375;

/** Due date of the instalment `months` after the latest paid one; negative for earlier ones. */
function dueDay(months) {
  if (booked[-months]) return booked[-months].dataContabile;
  const days = Math.round(months * DAYS_OF_A_MONTH) - booked[0].life.days;
  return `@${days < 0 ? '' : '+'}${days}b`;
}

const entry = (months, debt, capital, stato) => ({
  data: dueDay(months),
  stato,
  progressivoRapporto: 0,
  importo: cents(capital + interest(debt)),
  debitoResiduo: cents(debt - capital),
  capitale: capital,
  interessi: interest(debt),
  oneriRata: 0,
});

/** Calculates the instalments from the current debt: back to the granted amount, then on to the last one. */
function plan() {
  const rows = [];
  for (let [debt, months] = [left, 0]; debt < granted; months--) {
    const before = Math.min(cents((debt + instalment) / (1 + rate / 1200)), granted);
    rows.unshift(entry(months, before, cents(before - debt), 'PAGATA'));
    debt = before;
  }
  for (let [debt, months] = [left, 1]; debt > 0; months++) {
    const capital = Math.min(cents(instalment - interest(debt)), debt);
    rows.push(entry(months, debt, capital, 'RESIDUA'));
    debt = cents(debt - capital);
  }
  return rows.map((row, index) => ({ numeroRata: index + 1, ...row }));
}

const instalments = plan();
const due = instalments.filter(({ stato }) => stato === 'RESIDUA');
const monthsPaid = instalments.length - due.length;

export default {
  'mutui-parametri': {
    rapporti: usable([account]),
    parametri: { 'DEFAULT.FINANZIAMENTI.VISUALIZZA_TASSO': true },
  },
  'mutui-progressivi': [1],
  'mutui-dettaglio': {
    codiceRapporto: '01600/00417730',
    progressivoRapporto: 0,
    dataStipula: `@-${monthsPaid + 1}M`,
    importoStipula: granted,
    capitaleResiduo: left,
    importoProssimaScadenza: due[0].importo,
    dataProssimaScadenza: due[0].data,
    tassoCorrente: rate,
    taeg: 2.31,
    formaTecnica: 'Mutuo ipotecario prima casa, tasso fisso',
    periodicita: 'Mensile',
    importoRateResidue: cents(due.reduce((sum, { importo }) => sum + importo, 0)),
    numeroRateResidue: due.length,
    importoRateInMora: 0,
    numeroRateInMora: 0,
  },
  'mutui-ammortamento': { rate: instalments },
  'mutui-garanzie': {
    garanzie: [
      {
        progressivo: 1,
        pratica: 417730,
        codice: 'IPO',
        impiego: 'Mutuo prima casa',
        descrizioneTipo: 'Ipoteca di primo grado',
        descrizione: 'Appartamento in via dei Tigli 8, Valdirena',
        stato: 'Attiva',
        divisa: 'EUR',
        importo: 180000,
        esposizione: left,
      },
    ],
  },
  'mutui-dettaglio-garanzia': {
    inizioValidita: `@-${monthsPaid + 1}M`,
    fineValidita: due.at(-1).data,
    solidarieta: 'Sì',
    percentuale: 100,
  },
  'mutui-contributi': {
    contributi: [
      {
        numero: 'Prima casa giovani',
        descrizioneStato: 'Pagato',
        dataPagamento: '@-6M',
        importoContributo: 300,
        divisa: 'EUR',
        dataScadenza: '@-6M',
      },
    ],
  },
  'mutui-dettaglio-contributo': {
    codiceEnte: 'RV04',
    descrizioneEnte: 'Regione Valdirena',
    importoTotale: 900,
    rate: [18, 6, -6].map((months, index) => ({
      numeroRata: index + 1,
      tipo: 'Conto interessi',
      dataScadenza: `@${months > 0 ? '-' : '+'}${Math.abs(months)}M`,
      importo: 300,
    })),
  },
};
