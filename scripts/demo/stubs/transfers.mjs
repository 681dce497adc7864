import { usable, accounts, cardAccount, mainAccount } from '../life/customer.mjs';
import { executed, transfer } from '../life/orders.mjs';
import { authorised } from './authorisation.mjs';

const reason = (codice, descrizione, naturaMovimento = 'SCT', principale = false) => ({
  naturaMovimento,
  codice,
  descrizione,
  principale,
});

const inEuro = accounts.filter(({ rapporto }) => !rapporto.isEstero);

const parameters = {
  rapporti: usable(inEuro),
  parametri: {
    'DEFAULT.BONIFICOSEPA_SALDO_DISPONIBILE': true,
    'DEFAULT.BONIFICOSEPA.ABILITA_BON_EST': true,
    'SCI.ABILITAZIONE': true,
    'BONIFICOSEPA.NUMBONIFICI_AUTORIZZATI': 10,
    'BONIFICOSEPA.NUMBOZZE': 10,
  },
  motivazioniPagamento: [
    reason('ORDI', 'Bonifico ordinario', 'SCT', true),
    reason('STIP', 'Stipendi ed emolumenti'),
    reason('AFFI', 'Affitto'),
    reason('FISC', 'Ristrutturazione edilizia'),
    reason('FIS1', 'Risparmio energetico'),
    reason('FIS2', 'Acquisto di mobili'),
    reason('FIS3', 'Misure antisismiche'),
    reason('ORDI', 'Bonifico istantaneo', 'SCI', true),
  ],
};

const largeAmounts = {
  rapporti: usable(inEuro),
  parametri: {
    'DEFAULT.BONIFICOBIR_SALDO_DISPONIBILE': true,
    'DEFAULT.BONIFICOBIR.PERCONTODI': true,
    'BONIFICOBIR.NUMBONIFICI_AUTORIZZATI': 10,
    'BONIFICOBIR.NUMBOZZE': 10,
  },
  motivazioniPagamento: [
    reason('BIRO', 'Bonifico di importo rilevante', 'BIR', true),
    reason('BIRI', 'Acquisto di un immobile', 'BIR'),
  ],
};

const cardTopUp = {
  rapporti: usable(inEuro),
  rapportiBeneficiario: usable([cardAccount]),
  parametri: {
    'DEFAULT.BONIFICOSEPA_SALDO_DISPONIBILE': true,
    'DEFAULT.CARTACONTODISPOCATEGORIE.IMPORTO_MASSIMALE': 500,
    'BONIFICOSEPA.NUMBONIFICI_AUTORIZZATI': 10,
    'BONIFICOSEPA.NUMBOZZE': 10,
  },
  motivazioniPagamento: [reason('RICA', 'Ricarica carta prepagata', 'SCT', true)],
};

const sent = executed.filter(({ contoAddebito }) => contoAddebito === mainAccount.rapporto.id);
const draft = (id, days, order) => ({
  ...transfer({ id, ...order }),
  bozza: { dataUltimaModifica: `@-${days}dT21:05` },
});

const checked = transfer({
  id: 731017,
  to: 'Ada Ferrandini',
  amount: 50,
  reason: 'Buon compleanno',
  state: 'NON_AUTORIZZATO',
  days: '+0b',
});

export default {
  'bonifico-sepa-parametri': parameters,
  'bonifico-bir-parametri': largeAmounts,
  'cartaconto-parametri': cardTopUp,
  'bonifico-sepa-get-bozze': [
    draft(1, 2, { to: 'Scuola di Musica Armonici', amount: 120, reason: 'Corso di pianoforte di Ada' }),
    draft(2, 9, { to: 'Gruppo Sportivo Valdirena', amount: 85, reason: 'Corso di nuoto' }),
  ],
  'bonifico-sepa-get-inviati': [
    transfer({
      id: 1,
      to: 'Condominio Via dei Tigli',
      amount: 95,
      reason: 'Spese condominiali',
      days: '+3b',
      state: 'AUTORIZZATO',
    }),
    ...sent.filter(({ motivazionePagamento }) => motivazionePagamento === 'ORDI').slice(0, 2),
    transfer({
      id: 2,
      to: 'Tommaso Vidalin',
      amount: 60,
      reason: 'Biglietti',
      days: '-24b',
      state: 'REVOCATO',
    }),
  ],
  'giroconto-inviati': sent.filter(({ motivazionePagamento }) => motivazionePagamento === 'GIRO'),
  // Response to the check of an order. The demo overwrites it with the request's fields, and fills in `{importo}`.
  'bonifico-sepa-verifica': {
    ...checked,
    idContattoBeneficiario: null,
    datiEsecuzioneBonifico: {
      ...checked.datiEsecuzioneBonifico,
      bic: null,
      denominazioneBanca: null,
      denominazioneSportello: null,
      importoTotale: '{importo}',
      dataAddebito: '{dataEsecuzione}',
      dataValuta: '{dataEsecuzione}',
      dataRegolamento: '{dataEsecuzione}',
      revocabile: true,
    },
  },
  'bonifico-sepa-conferma': { ...checked, statoDisposizione: 'AUTORIZZATO' },
  'bonifico-sepa-autorizza': authorised({
    statoDisposizione: 'AUTORIZZATO',
    datiEsecuzioneBonifico: { cro: '07731{id}', riferimentoOperazione: '07731{id}' },
  }),
};
