import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

const PROVINCES = `
AG Agrigento, AL Alessandria, AN Ancona, AO Aosta, AR Arezzo, AP Ascoli Piceno, AT Asti, AV Avellino, BA Bari,
BT Barletta-Andria-Trani, BL Belluno, BN Benevento, BG Bergamo, BI Biella, BO Bologna, BZ Bolzano, BS Brescia,
BR Brindisi, CA Cagliari, CL Caltanissetta, CB Campobasso, CE Caserta, CT Catania, CZ Catanzaro, CH Chieti, CO Como,
CS Cosenza, CR Cremona, KR Crotone, CN Cuneo, EN Enna, FM Fermo, FE Ferrara, FI Firenze, FG Foggia, FC Forlì-Cesena,
FR Frosinone, GE Genova, GO Gorizia, GR Grosseto, IM Imperia, IS Isernia, AQ L'Aquila, SP La Spezia, LT Latina,
LE Lecce, LC Lecco, LI Livorno, LO Lodi, LU Lucca, MC Macerata, MN Mantova, MS Massa-Carrara, MT Matera, ME Messina,
MI Milano, MO Modena, MB Monza e Brianza, NA Napoli, NO Novara, NU Nuoro, OR Oristano, PD Padova, PA Palermo,
PR Parma, PV Pavia, PG Perugia, PU Pesaro e Urbino, PE Pescara, PC Piacenza, PI Pisa, PT Pistoia, PN Pordenone,
PZ Potenza, PO Prato, RG Ragusa, RA Ravenna, RC Reggio Calabria, RE Reggio Emilia, RI Rieti, RN Rimini, RM Roma,
RO Rovigo, SA Salerno, SS Sassari, SV Savona, SI Siena, SR Siracusa, SO Sondrio, SU Sud Sardegna, TA Taranto,
TE Teramo, TR Terni, TO Torino, TP Trapani, TN Trento, TV Treviso, TS Trieste, UD Udine, VA Varese, VE Venezia,
VB Verbano-Cusio-Ossola, VC Vercelli, VR Verona, VV Vibo Valentia, VI Vicenza, VT Viterbo`;

const payer = {
  esecutore: `${customer.name} ${customer.surname}`,
  indirizzo: 'Via dei Tigli 7',
  cap: '32099',
  citta: 'Valdirena',
  provincia: 'BL',
};

/** A bulletin as the server returns it: a blank one has a reason, a preprinted one a number. */
const bulletin = ({ id, to, account, amount, reason = null, number = null, days = null }) => ({
  id,
  bozza: days ? null : { dataUltimaModifica: '@-5dT18:20' },
  tipologia: number ? 'PREMARCATO' : 'BIANCO',
  contoAddebito: mainAccount.rapporto.id,
  dataInserimento: days,
  dataPagamento: days,
  tipoDocumento: number ? 896 : 123,
  idUtenza: account,
  intestatario: to,
  causale: reason,
  importo: amount,
  numeroBollettino: number,
  ...payer,
  condivisione: [],
  statoDisposizione: days && 'INVIATO',
  statoDisposizioneSP: days && 'INVIATO',
});

export default {
  'bollettini-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'DEFAULT.BOLLETTINOPOSTALESSB_SALDO_DISPONIBILE': true,
      'BOLLETTINOPOSTALESSB.NUMBOLLETTINI_AUTORIZZATI': 10,
      'BOLLETTINOPOSTALESSB.NUMBOZZE': 10,
    },
    province: PROVINCES.trim()
      .split(/,\s+/)
      .map((province) => ({ sigla: province.slice(0, 2), descrizione: province.slice(3) })),
  },
  'bollettini-bozze': [
    bulletin({
      id: 51,
      to: 'Gruppo Sportivo Valdirena',
      account: '000020417733',
      amount: 68,
      reason: 'Corso di nuoto di Ada',
    }),
    bulletin({ id: 52, to: null, account: '000010447731', amount: 92.4, number: '001704417230264301' }),
  ],
  'bollettini-inviati': [
    bulletin({
      id: 53,
      to: 'Biblioteca di Valdirena',
      account: '000020417741',
      amount: 15,
      reason: 'Tessera annuale',
      days: '@-33bT00:00',
    }),
    bulletin({
      id: 54,
      to: 'Comune di Valdirena',
      account: '000010447731',
      amount: 146.5,
      number: '001704417230263977',
      days: '@-47bT00:00',
    }),
  ],
  'bollettini-autorizza': authorised({ statoDisposizione: 'INVIATO', statoDisposizioneSP: 'AUTORIZZATO' }),
};
