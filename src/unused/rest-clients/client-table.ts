import { CalendarEventsTransform, activeWidgets, withAccounts } from './answers';
import type { Action, ClientEntry, Values } from './client-entry';

const get = (path?: string, more?: Partial<Action>): Action => ({ method: 'GET', path, ...more });
const post = (path?: string, more?: Partial<Action>): Action => ({ method: 'POST', path, ...more });
const put = (path?: string, more?: Partial<Action>): Action => ({ method: 'PUT', path, ...more });
const remove = (path?: string, more?: Partial<Action>): Action => ({ method: 'DELETE', path, ...more });

/** Options for an action with a fixed `status` in its path. */
const at = (status: string, more?: Partial<Action>, values?: Values) => ({
  ...more,
  values: { status, ...values },
});
const parameters = get(undefined, at('parametri'));

/** Actions that orders have in common. `key` is the name under which the server wraps the order. */
const checked = (key: string) => ({
  confirm: post(undefined, at('inviati', { key })),
  validate: post(undefined, at('controllo', { key })),
});
const order = (key: string) => ({ ...checked(key), revoke: remove(undefined, at('inviati')) });

const widgets = { values: { prodotto: 'mb', canale: 'mobile' } };
const STANDING = '/ripetitivi/inviati/:id';
const DRAFTS = '/ripetitivi/bozze/';

/**
 * Clients for the bank's resources, which no screen uses. Besides the actions listed here, each client has `get`,
 * `query`, `save`, `remove` and `delete` on its own path.
 */
export const CLIENT_TABLE = {
  Widgets: {
    path: '/widgets/applicazioni/:id',
    actions: {
      getList: get(undefined, widgets),
      getActiveWidgets: get(undefined, { ...widgets, read: activeWidgets }),
      updateWidget: put(undefined, { ...widgets, whole: true }),
    },
  },
  TransparencyConditions: {
    path: '/documentale/dds/:codiceRapporto',
    actions: {
      list: get(undefined, { whole: true }),
      documentDetail: get('/documentale/comunicazioni/:id', { whole: true }),
    },
  },
  TransferSepa: { path: '/bonifici/sepa/:status/:id', actions: { ...order('bonifico'), update: put() } },
  TransferAbroad: { path: '/bonifici/esteri/:status/:id', actions: { ...order('bonifico'), update: put() } },
  Transaction: {
    path: '/transaction/:status',
    actions: {
      getTransaction: get(),
      setTransaction: post(),
      setFutureUpdates: post(undefined, at('futureupdates')),
    },
  },
  TagAndCategories: { path: '/tags/:status', actions: { getCategories: get('/tags') } },
  Statements: {
    path: '/movimenti',
    actions: {
      getGroups: get('/movimenti/gruppi'),
      /** Takes the `id` of an account, `dataIniziale` and `dataFinale`. */
      getStatements: get('/movimenti/estrattocontoitalia/:id'),
      statementDetails: post('/movimenti/dettagli'),
      getParams: get('/movimenti/parametri', { values: { saldiRichiesti: true } }),
      getChartDataFromFilter: post('/widgets/rest/ui/movimenti/getChartDataFromFilter'),
      getChartDataDetails: post('/widgets/rest/ui/movListDetail/getMovListDetail'),
    },
  },
  SendMail: {
    path: '/help/mailsegnalazione/:status',
    root: 'anybody',
    actions: { parameters, sendMailComunication: post() },
  },
  SddService: {
    path: '/mandatisdd/inviati/:id',
    actions: {
      getParams: get('/mandatisdd/parametri'),
      confirm: post(undefined, { key: 'mandatoSDD' }),
      validate: post('/mandatisdd/controllo', { key: 'mandatoSDD' }),
    },
  },
  PrepaidCardCharge: {
    path: '/ricaricacarte/:status',
    actions: {
      ...checked('prepaidCardCharge'),
      getParams: get(undefined, at('parametri', {}, { ultimeRicaricheRichieste: true })),
      getCardStatements: get(undefined, at('movimenti')),
    },
  },
  PostalBulletin: {
    path: '/bollettini/:status/:id/:idTransazione',
    actions: { ...order('bollettino'), parameters, update: put() },
  },
  Paypal: { path: '/paypal/:status/:id', actions: { ...order('paypal'), parameters } },
  PaymentsService: {
    path: '/elencopagamenti/:id',
    actions: {
      getList: get('/elencopagamenti'),
      getParams: get('/elencopagamenti/parametri', { values: { saldiRichiesti: true } }),
      getDetail: get('/elencopagamenti/dettaglio/:id'),
    },
  },
  PeriodicalPaymentSrv: {
    path: STANDING,
    from: { codiceRapporto: 'codiceRapporto', dataIniziale: 'dataIniziale', dataFinale: 'dataFinale' },
    actions: {
      confirm: post(),
      revoke: put(`${STANDING}/revoca/`, { from: { dataRevoca: 'dataRevoca' } }),
      suspend: put(`${STANDING}/sospensione/`, {
        form: true,
        from: { dataInizio: 'dataInizioSospensione', dataFine: 'dataFineSospensione' },
      }),
      reactivate: put(`${STANDING}/riattivazione/`, { from: { dataRiattivazione: 'dataRiattivazione' } }),
      update: put(),
      drafts: get(DRAFTS),
      saveAsDraft: post(DRAFTS),
      deleteDraft: remove(`${DRAFTS}:id`),
    },
  },
  PeriodicalPaymentParams: {
    path: '/ripetitivi/parametri',
    actions: {
      get: get(undefined, {
        values: { ultimiBonificiInviati: 0 },
        from: { lingua: 'language' },
        read: withAccounts,
      }),
    },
  },
  PeriodicalPaymentValidation: {
    path: '/ripetitivi/controllo',
    actions: { validate: post(), confirm: post('/ripetitivi/inviati') },
  },
  KastrelNumeriUtili: { path: '/numeriutili/:status', root: 'anybody', actions: { getNumbers: get() } },
  KastrelIndirizzoFiliale: { path: '/profili/anagrafe', root: 'anybody', actions: { getAddress: get() } },
  GestioneSalvadanaio: {
    path: '/salvadanaio/:status/:item_id/:idTransazione',
    actions: {
      getSalvadanaio: get(),
      condividi: post(undefined, at('condividi')),
      parameters,
      updateGoal: put(),
      saveGoal: post(),
      getGoal: get(),
      alimentazione: post(undefined, at('alimentazione')),
      autorizzaAlimentazione: post('/salvadanaio/alimentazione/autorizza/:idTransazione/'),
    },
  },
  FrecciaBulletin: {
    path: '/freccia/:status/:id/:idTransazione',
    actions: { ...order('freccia'), parameters, update: put() },
  },
  CardStatementsService: {
    path: '/movimenti/carte/:id',
    actions: {
      getParams: get('/movimenti/carte/parametri/:type'),
      getStatements: get('/movimenti/carte/transaction'),
      getConsent: get('/cartasi/consenso'),
      setConsent: post('/cartasi/consenso'),
    },
  },
  CalendarEvents: {
    path: '/calendario/appuntamenti/',
    actions: {
      update: put('/calendario/appuntamenti/:id'),
      getList: get('/calendario/appuntamenti', {
        from: { mese: 'month', anno: 'year' },
        read: CalendarEventsTransform,
      }),
      getDetail: get('/calendario/appuntamenti/:id/:data'),
      search: get('/calendario/appuntamenti/cerca', {
        from: { searchKeywords: 'keyword' },
        read: CalendarEventsTransform,
      }),
      deleteAppointment: remove('/calendario/appuntamenti/:id/:data'),
      getParams: get('/calendario/parametri'),
    },
  },
  CalendarEventsService: {
    path: '/calendario/parametri',
    actions: { getCalendarEvents: get(undefined, { cache: 'CALEDAR_EVENTS_HP_KEY' }) },
  },
  NotifyEvents: {
    path: '/calendario/notifiche/',
    actions: {
      getList: get('/calendario/notifiche', {
        values: { index: 0, limit: 1000 },
        read: CalendarEventsTransform,
      }),
      deleteNotify: remove('/calendario/notifiche/:id/'),
    },
  },
  BookAppointment: {
    path: '/help/appuntamento/:status',
    root: 'anybody',
    actions: {
      parameters,
      bookCall: post(undefined, at('telefonico')),
      bookAppointment: post(undefined, at('filiale')),
    },
  },
  BankingDocumentationSrv: {
    path: '/documentale/documenti/:id',
    actions: {
      getParams: get('/documentale/parametri'),
      getComunicazioni: get('/documentale/comunicazioni'),
    },
  },
  BankingDocumentationService: {
    path: '/documentale/parametri',
    actions: { getParams: get(undefined, { cache: 'BANKING_DOCUMENTS_HP_KEY' }) },
  },
  BolloAci: {
    path: '/bolloaci/:status/:id/:idTransazione',
    actions: {
      ...checked('bolloaci'),
      parameters,
      update: put(),
      tagliRicarica: get(undefined, at('tagliricarica', { from: { codiceSia: 'siaCode' } })),
    },
  },
  SavingAccountService: {
    path: '/elencodepositorisparmi/:id',
    actions: { getParams: get('/elencodepositorisparmi/parametri', { values: { saldiRichiesti: true } }) },
  },
  OneClick: { path: '/operazionioneclick/:id' },
  OneClickService: {
    path: '/operazionioneclick',
    actions: { getOperazioniOneClick: get(undefined, { cache: 'ONE_CLICK_KEY' }) },
  },
  FrequentOperations: { path: '/operazionifrequenti/:id' },
  FrequentOperationsService: {
    path: '/operazionifrequenti',
    actions: { getFrequentsOperations: get(undefined, { cache: 'FREQUENT_OPERATIONS_KEY' }) },
  },
  MutuiEFinanziamentiServices: {
    path: '/:urlName/:id/:status',
    /** Takes `dataIniziale` and `dataFinale`, too. */
    actions: { getListMF: get() },
  },
  Insurances: { path: '/assicurazioni/dettaglio', actions: { query: get(undefined, { whole: true }) } },
  SimplifiedF24Services: {
    path: '/f24/:status/:lookup/:criteria/:id',
    actions: {
      parameters,
      update: put(),
      revoke: remove(undefined, at('inviati')),
      confirm: post(undefined, at('inviati')),
      validate: post(undefined, at('controllo')),
    },
  },
  CheckServices: { path: '/assegni/:status/:id' },
  AddressBook: { path: '/contatti/:id', actions: { update: put(), getContatto: get() } },
  StockSummaryService: {
    path: '/situazionetitoli/rapporti/:idRapporto',
    root: 'legacy',
    actions: {
      getAccounts: get(),
      getStocks: get(undefined, { key: 'kastrel.hb.ws.situazionetitoli.situazioneTitoli' }),
    },
  },
  TradingReads: {
    path: '/trading2',
    root: 'legacy',
    actions: {
      getExchangeCard: get('/trading2/cambi/:marketId/scheda/:exchangeId'),
      getFlashNews: get('/trading2/news/flash/:count'),
      getWatchlist: get('/trading2/watchlists/:watchlistId'),
      getFinancialTools: get('/trading2/strumenti/'),
    },
  },
} satisfies Readonly<Record<string, ClientEntry>>;
