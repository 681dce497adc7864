import type { Rule } from './demo-part';

/**
 * One rule per line: method, name, address, file in assets/main/stubs, then options: "sent", "later" or a status other
 * than 200. At the start of an address, "~" stands for the customer's paths and "hbws" for those of the older services.
 * The first match applies, so specific rules must stand before general ones.
 */
const UrlPath = `
POST   POST_INIT ~/init post-init
POST   TOKENSOFTWARE api/autenticazione-parziale/tokensoftware/(.+)/(.+) init
GET    GET_CONTATTO_1 ~/contatti/1 address-book-get-contatto-1
GET    GET_CONTATTO_2 ~/contatti/2 address-book-get-contatto-2
GET    RUBRICA_PARAMETRI ~/contatti/parametri rubrica-parametri
GET    GET_CONTATTI ~/contatti address-book-get-contatti
PUT    AGGIORNA_CONTATTO ~/contatti/(.+) address-book-salva-contatto
POST   SALVA_CONTATTO ~/contatti address-book-salva-contatto
GET    GET_STORICO_F24 ~/f24/storico f24-get-storico later
GET    GET_DETTAGLIO_F24 ~/f24/dettaglio f24-get-dettaglio later
GET    GET_BOZZE_F24 ~/f24/bozze f24-get-bozze
GET    PARAMETRI_MOVIMENTI ~/movimenti/parametri movimenti-parametri
GET    HOME_SALDO_MOVIMENTI ~/widgets/andamentosaldo home-saldo-movimenti
GET    GET_MENU ~/profili/menu menu
GET    PROFILI_ANAGRAFE ~/profili/anagrafe profili-anagrafe
GET    GET_PROFILO_UTENTE ~/profili profilo-utente
GET    GET_OPERAZIONI_ONECLICK ~/operazionioneclick operazioni-oneclick
POST   POST_OPERAZIONI_ONECLICK ~/operazionioneclick operazioni-oneclick-salva sent
GET    GET_OPERAZIONI_FREQUENTI ~/operazionifrequenti operazioni-frequenti
GET    GET_SALDO ~/rapporti/saldi saldo
GET    GET_INFO_DISPOSITIVA_F24 ~/autenticazione/dispo/F24_ANNULLO f24-get-info-dispositiva
POST   REVOCA_F24 ~/autenticazione/dispo/F24_ANNULLO/operazioneAutenticata f24-revoca
POST   SITUAZIONE_PATRIMONIALE_CHART ~/widgets/rest/ui/beniDebiti/getChartData situazione-patrimoniale-chart-data
PUT    BUDGET_INSERIMENTO ~/budgets/(.+) budget-inserimento
GET    BUDGET_DETTAGLIO ~/budgets/(.+) budget-dettaglio later
POST   BUDGET_CHART_DATA ~/widgets/rest/ui/budget/getChartData budget-chart-data
POST   AUTORIZZA_F24 ~/autenticazione/dispo/F24SEMPLIFICATO/autorizza f24-autorizza
GET    GRUPPI_MOVIMENTI ~/movimenti/gruppi movimenti-gruppi
GET    RICERCA_MOVIMENTI ~/movimenti/[0-9]?(.+) movimenti-ricerca
GET    PRELOGIN api/public/prelogin prelogin
GET    POSTLOGIN api/applicazione/postlogin postlogin
GET    DOCUMENTALE_NUOVI ~/documentale/nuovi documentale-nuovi
GET    MESSAGGI_NUOVI ~/messaggi/nuovi messaggi-nuovi
GET    APPLICAZIONI_UTENTE ~/widgets/applicazioniutente le-mie-applicazioni
GET    POSIZIONE_SINTETICA ~/widgets/posizionesintetica posizione-sintetica
GET    APPLICAZIONI_U ~/widgets/applicazioni applicazioni-utente
PUT    APPLICAZIONI_UTENTE_63 ~/widgets/applicazioni/63 applicazioni-63
PUT    APPLICAZIONI_UTENTE_64 ~/widgets/applicazioni/64 applicazioni-64
PUT    APPLICAZIONI_UTENTE_65 ~/widgets/applicazioni/65 applicazioni-65
PUT    APPLICAZIONI_UTENTE_87 ~/widgets/applicazioni/87 applicazioni-87
GET    DISPO_PAGACI ~/autenticazione/dispo/PAGACI dispo-pagaci
GET    ENTRATE_USCITE_INVESTIMENTI ~/widgets/rest/ui/entrateUsciteInvestimenti/getChartData entrate-uscite-investimenti
GET    BILANCIO ~/widgets/bilanciosintetico/106000029863 bilancio
GET    DOCUMENTALE_PARAMETRI ~/documentale/parametri documentale-parametri
GET    MESSAGGI_PARAMETRI ~/messaggi messaggi-parametri
POST   QUOTAZIONI_OPERAZIONI ~/sso/hb1 quotazioni-operazioni later
POST   QUOTAZIONI_CREA_PROFILO hbws/integrazionenext/creaprofilo quotazioni-crea-profilo later
GET    ASSEGNI_PARAMETRI ~/assegni/parametri assegni-parametri
GET    ASSEGNI_ITALIA ~/assegni/assegniItalia assegni-italia
GET    DOCUMENTALE_COMUNICAZIONI ~/documentale/comunicazioni documentale-comunicazioni
GET    JIFFY_AUTH ~/autenticazione/dispo/(JIFFYACCOUNT|JIFFYP2BACCOUNT|P2PPAGAMENTOJIFFY) jiffy-auth
POST   JIFFY_AUTENTIFICAZIONE ~/autenticazione/dispo/(JIFFYACCOUNT|JIFFYP2BACCOUNT|P2PPAGAMENTOJIFFY)/autorizza jiffy-autentificazione
PUT    SSO_PUT_AUTH_INFO hbws/auth/info sso-put-auth-info
POST   INIZIALIZZA_PASSO hbws/auth/inizializzaPasso inizializza-passo later
GET    PROFILO_RAPPORTI ~/rapporti(?!/) profilo-rapporti
POST   AUTORIZZA_DISPOSITIVA_OLDGEN hbws/auth/credenziale autorizza-dispositiva-oldgen
PUT    MESSAGGI_ACCETTAZIONE_CONFERMA ~/messaggi/(.+) messaggi-accettazione-conferma
POST   CATEGORIE ~/widgets/rest/ui/categories/getAllCategoriesData categorie
POST   WEXA_START_AND_GET_OFFERS ~/wexa/startAndGetOffers wexa-start-and-get-offers
GET    WEXA_FIRMA_DOCUMENTI ~/firmadocumenti firmadocumenti-parametri
GET    ASSEGNI_ESTERO ~/assegni/assegniEstero assegni-estero
PUT    LE_MIE_APPLICAZIONI_SALVA ~/widgets/applicazioni le-mie-applicazioni-salva
GET    GESTIONECONSENSI_GET_PARAMETRI ~/gestioneconsensipsd2/parametri mascheraconsensi-parametri
GET    GESTIONECONSENSI_GET_CONSENSI ~/gestioneconsensipsd2/consensi mascheraconsensi-consensi
POST   GESTIONECONSENSI_POST_CONTROLLO ~/gestioneconsensipsd2/controllo mascheraconsensi-controllo
POST   HUBAUTENTICAZIONE hubautenticazione hubautenticazione later
POST   VERIFY_APP verify_app verify_app later
GET    WEB_COLLABORATION ~/webcollaboration/parametri web-collaboration-parametri
GET    REGOLE_UTENTE ~/categorization-rule/user regole-user
POST   GESTIONE_MOVIMENTI_WIDGET ~/widgets/rest/ui/movimenti/getChartData gestione-movimenti-widget
GET    TAGS ~/transaction/tags tags
POST   TAGS ~/transaction/tags tags
POST   TRANSACTION ~/transaction salva-categoria
POST   ISTOGRAMMA ~/movimenti/istogramma istogramma later
POST   CHART_DATA ~/movimenti/gestioneMovimenti get-chart-data later
GET    PARAMETRI_CATEGORIE ~/categorization-rule/parametri parametri-categorie later
POST   RICHIESTE hbws/(.+)ichieste riscontro
GET    RICHIESTA hbws/(.+)ichieste/(.+) riscontro

GET    INFO_DISPOSITIVA ~/autenticazione/dispo/(.+) bonifico-sepa-auth
POST   OPERAZIONE_AUTENTICATA ~/autenticazione/dispo/(.+)/operazioneAutenticata autorizza
POST   AUTORIZZA_DISPOSITIVA ~/autenticazione/dispo/(.+)/autorizza autorizza
POST   CONTROLLO ~/(.+)/controllo controllo sent
POST   BOZZA ~/(.+)/bozze bozza sent
PUT    AGGIORNA ~/(.+) riscontro sent
DELETE ELIMINA ~/(.+) riscontro
GET    CALCOLA_IBAN ~/calcolaiban riscontro
POST   DETTAGLI_MOVIMENTO ~/movimenti/dettagli movimenti-dettagli
POST   ENTRATE_USCITE_INVESTIMENTI_CHART ~/widgets/rest/ui/entrateUsciteInvestimenti/getChartData entrate-uscite-investimenti
POST   CONFRONTO_TRANSAZIONI ~/widgets/rest/ui/confrontoTransazioni/getChartData confronto-transazioni
GET    POSIZIONE_MULTIBANCA ~/widgets/posizionemultibanca posizione-multibanca
POST   RICERCA ~/motorericerca motore-ricerca
POST   WEXA_GET_OFFERS ~/wexa/getOffers wexa-offerte
POST   WEXA ~/wexa riscontro
POST   TUTORIAL ~/profili/tutorial riscontro
POST   AUDITING api/public/log riscontro
POST   DEVICE_TOKEN api/public/(.+)/notify riscontro
`;

const HEADS: Readonly<Record<string, string>> = {
  '~/': 'api/(.+)/(.+)/',
  'hbws/': 'hbws/seam/resource/rest/',
};

export const rulesOf = (lines: string): readonly Rule[] =>
  lines
    .split('\n')
    .filter(Boolean)
    .map((line) => {
      const [method = '', , rest = '', mock = '', ...special] = line.split(/ +/);
      const address = rest.replace(/^(~|hbws)\//, (head) => HEADS[head] ?? head);
      return {
        method,
        url: new RegExp(`\\b${address}\\b`),
        mock,
        status: Number(special.find(Number) ?? 200),
        sent: special.includes('sent'),
        later: special.includes('later'),
      };
    });

export const RULES = rulesOf(UrlPath);
