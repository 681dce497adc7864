/*
 * Turns a plain text table into the list of rules by which MockService picks the file that answers
 * a request. rulesOf splits the text into lines and columns, writes out the short heads with HEADS
 * and makes a RegExp of each address. RULES holds the result, built once when the module loads and
 * then shared by all requests. MockService turns to it only after STUB_RESPONSES gave no match,
 * compares the method, tests the address against the URL with its query, and takes the first rule
 * that fits.
 */
import type { Rule } from './demo-part';

/**
 * One rule a line: method, name, address, file below assets/main/stubs, then what is special about it: "sent",
 * "later", another status than 200. In an address "~" begins the paths of the customer and "hbws" those of the
 * older services. The order matters: narrow rules stand before the broad ones.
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
GET    MOVIMENTI_CARTE_PARAMETRI ~/movimenti/carte/parametri/credito cartasi-parametri later
GET    MOVIMENTI_CARTE ~/movimenti/carte/transaction?(.+) cartasi-movimenti later
GET    GRUPPI_MOVIMENTI ~/movimenti/gruppi movimenti-gruppi
GET    RICERCA_MOVIMENTI ~/movimenti/[0-9]?(.+) movimenti-ricerca
GET    PRELOGIN api/public/prelogin prelogin
GET    POSTLOGIN api/applicazione/postlogin postlogin
GET    DOCUMENTALE_NUOVI ~/documentale/nuovi documentale-nuovi
GET    MESSAGGI_NUOVI ~/messaggi/nuovi messaggi-nuovi
GET    CALENDARIO_PARAMETRI ~/calendario/parametri calendario-parametri
GET    APPLICAZIONI_UTENTE ~/widgets/applicazioniutente le-mie-applicazioni
GET    POSIZIONE_SINTETICA ~/widgets/posizionesintetica posizione-sintetica
GET    APPLICAZIONI_U ~/widgets/applicazioni applicazioni-utente
PUT    APPLICAZIONI_UTENTE_63 ~/widgets/applicazioni/63 applicazioni-63
PUT    APPLICAZIONI_UTENTE_64 ~/widgets/applicazioni/64 applicazioni-64
PUT    APPLICAZIONI_UTENTE_65 ~/widgets/applicazioni/65 applicazioni-65
PUT    APPLICAZIONI_UTENTE_87 ~/widgets/applicazioni/87 applicazioni-87
GET    DISPO_PAGACI ~/autenticazione/dispo/PAGACI dispo-pagaci
GET    NEWS hbws/trading2/news/ricerca news later
GET    NEWS_50301839 hbws/trading2/news/archivio news-50301839 later
GET    STRUMENTI hbws/trading2/mercati strumenti later
GET    PORTFOLIO hbws/trading2/portafoglioTitoli portfolio later
GET    ENTRATE_USCITE_INVESTIMENTI ~/widgets/rest/ui/entrateUsciteInvestimenti/getChartData entrate-uscite-investimenti
GET    BILANCIO ~/widgets/bilanciosintetico/106000029863 bilancio
GET    DOCUMENTALE_PARAMETRI ~/documentale/parametri documentale-parametri later
GET    MESSAGGI_PARAMETRI ~/messaggi messaggi-parametri
GET    APPUNTAMENTI_PARAMETRI ~/calendario/appuntamenti appuntamenti-parametri
POST   APPUNTAMENTO_NEW ~/calendario/appuntamenti appuntamenti-new
GET    SCHEDA_TITOLO hbws/schedatitolo/parametri scheda-titolo later
POST   QUOTAZIONI_OPERAZIONI ~/sso/hb1 quotazioni-operazioni later
POST   QUOTAZIONI_CREA_PROFILO hbws/integrazionenext/creaprofilo quotazioni-crea-profilo later
GET    QUOTAZIONI_INDICI hbws/trading2/indici quotazioni-indici later
GET    ORDINE_PARAMETRI_AVANZATI_ISIN hbws/trading2/rapporti/(.+)/titoli/(.+)/ordineParametriIsin/(.+) ordine-parametri-avanzati-isin later
GET    ORDINE_PARAMETRI_ISIN hbws/trading2/rapporti/(.+)/titoli/(.+)/ordineParametriAvanzatiIsin ordine-parametri-isin later
GET    QUOTAZIONI_TITOLI_LISTA hbws/trading2/titoli/(.+)/quotazioni quotazioni-titoli-lista later
GET    ORDINE_RICHIESTE_ID hbws/trading2/rapporti/(.+)/ordineRichieste/(.+) ordine-richieste-id later
POST   ORDINE_RICHIESTE hbws/trading2/rapporti/(.+)/ordineRichieste ordine-richieste
GET    QUOTAZIONI_TITOLI hbws/trading2/titoli quotazioni-titoli later
GET    QUOTAZIONI_CAMBI hbws/trading2/cambi quotazioni-cambi later
GET    DOSSIER hbws/trading2/rapporti/(.+)/situazioneTitoli dossier later
GET    ORDINI hbws/trading2/rapporti/(.+)/ordini ordini later
GET    RAPPORTI hbws/trading2/rapporti rapporti later
GET    SITUAZIONETITOLI hbws/situazionetitoli/rapporti/(.+) situazionetitoli later
GET    SITUAZIONETITOLI_RAPPORTI hbws/situazionetitoli/rapporti situazionetitoli-rapporti later
GET    ASSEGNI_PARAMETRI ~/assegni/parametri assegni-parametri later
GET    ASSEGNI_ITALIA ~/assegni/assegniItalia assegni-italia later
GET    ASSICURAZIONI_PARAMETRI ~/assicurazioni/parametri assicurazioni-parametri later
GET    ASSICURAZIONI_DETTAGLIO ~/assicurazioni/dettaglio assicurazioni-dettaglio later
GET    CARTEECOMMERCENG_PARAMETRI ~/ecommerce/parametri ecommerce-parametri later
GET    CARTEECOMMERCENG_VERIFICASTATO ~/ecommerce/verificastato ecommerce-verificastato later
GET    CARTEECOMMERCENG_ENROLLMENT_AUTH ~/autenticazione/dispo/CARTEECOMMERCE_ENROLLMENT ecommerce-auth
GET    CARTEECOMMERCENG_SBLOCCO_AUTH ~/autenticazione/dispo/CARTEECOMMERCE_SBLOCCO ecommerce-auth
POST   CARTEECOMMERCENG_ENROLLMENT_AUTORIZZA ~/autenticazione/dispo/CARTEECOMMERCE_ENROLLMENT/operazioneAutenticata ecommerce-autorizza
POST   CARTEECOMMERCENG_SBLOCCO_AUTORIZZA ~/autenticazione/dispo/CARTEECOMMERCE_SBLOCCO/operazioneAutenticata ecommerce-autorizza
GET    MUTUI_FINANZIAMENTI ~/finanziamenti/710366115238 mutui-finanziamenti later
GET    MUTUI_FINANZIAMENTI_2 ~/finanziamenti/610530081277 mutui-finanziamenti later
GET    MUTUI_FINANZIAMENTI_AMMORTAMENTO ~/finanziamenti/ammortamento mutui-finanziamenti-ammortamento later
GET    MUTUI_FINANZIAMENTI_RESIDUE ~/finanziamenti/residue mutui-finanziamenti-residue later
GET    MUTUI_FINANZIAMENTI_MORA ~/finanziamenti/mora mutui-finanziamenti-mora later
GET    MUTUI_FINANZIAMENTI_DETTAGLIO_GARANZIE ~/finanziamenti/garanzie/(.+)/(.+) mutui-finanziamenti-dettaglio-garanzie later
GET    MUTUI_FINANZIAMENTI_GARANZIE ~/finanziamenti/garanzie mutui-finanziamenti-garanzie later
GET    MUTUI_FINANZIAMENTI_DETTAGLIO_CONTRIBUTI ~/finanziamenti/contributi/(.+)/(.+) mutui-finanziamenti-dettaglio-contributi later
GET    MUTUI_FINANZIAMENTI_CONTRIBUTI ~/finanziamenti/contributi mutui-finanziamenti-contributi later
GET    MUTUI_FINANZIAMENTI_PROGRESSIVI ~/finanziamenti/elencoprogressivi mutui-finanziamenti-progressivi later
GET    MUTUI_FINANZIAMENTI_PARAMETRI ~/finanziamenti/parametri mutui-finanziamenti-parametri later
GET    DOCUMENTALE_COMUNICAZIONI ~/documentale/comunicazioni documentale-comunicazioni
GET    JIFFY_PARAMETRI ~/jiffy/parametri jiffy-parametri later
POST   JIFFY_CERCATRANSAZIONI ~/jiffy/cercatransazioni jiffy-cercatransazioni later
GET    JIFFY_VERIFICASTATOUTENTE ~/jiffy/verificastatoutente jiffy-verificastatoutente later
GET    JIFFY_LISTASERVIZIOPERATIVI ~/jiffy/listaservizioperativi jiffy-listaservizioperativi later
POST   JIFFY_CONTROLLO_MODIFICAIBAN ~/jiffy/controllo/modificaiban jiffy-controllo-modificaiban later
GET    JIFFY_GENERACODICEATTIVAZIONE ~/jiffy/controllo/generacodiceattivazione jiffy-generacodiceattivazione later
POST   JIFFY_ENROLLMENT ~/jiffy/controllo/enrollment jiffy-enrollment later
GET    JIFFY_AUTH ~/autenticazione/dispo/(JIFFYACCOUNT|JIFFYP2BACCOUNT|P2PPAGAMENTOJIFFY) jiffy-auth
POST   JIFFY_AUTENTIFICAZIONE ~/autenticazione/dispo/(JIFFYACCOUNT|JIFFYP2BACCOUNT|P2PPAGAMENTOJIFFY)/autorizza jiffy-autentificazione
GET    JIFFY_INVIATI ~/jiffy/inviati jiffy-inviati later
GET    JIFFY_BOZZE ~/jiffy/bozze jiffy-bozze later
GET    JIFFY_RECUPERA_IMPOSTAZIONI ~/jiffy/recuperaimpostazioni jiffy-recupera-impostazioni later
POST   JIFFY_MODIFICA_IMPOSTAZIONI ~/jiffy/controllo/modificaimpostazioni jiffy-modifica-impostazioni later
POST   JIFFY_DISATTIVA ~/jiffy/controllo/disattivazione jiffy-disattiva later
GET    CARTACONTOAUTORIZZAZIONI_PARAMETRI hbws/cartacontoautorizzazioni/ricercaParametri cartacontoautorizzazioni-ricercaParametri later
GET    CARTACONTOAUTORIZZAZIONI_AUTORIZZAZIONI hbws/cartacontoautorizzazioni/carte/(.+)/autorizzazioni cartacontoautorizzazioni-autorizzazioni later
GET    PROFILI_LIMITI_PARAMETRI ~/limiti/parametri profili-limiti-parametri later
GET    PROFILI_LIMITI ~/limiti profili-limiti later
POST   PROFILI_LIMITI_AUTORIZZA ~/autenticazione/dispo/LIMITIOPERATIVIDISPO/operazioneAutenticata profili-limiti-autorizza
GET    CARTACONTO_INFORMATIVA hbws/informativa/rapporti/(.+)/informativa cartaconto-informativa later
GET    CARTACONTO_RAPPORTI hbws/informativa/rapporti cartaconto-rapporti later
GET    FINANZIAMENTI_PARAMETRI ~/finanziamenti/parametri finanziamenti-parametri later
GET    FINANZIAMENTI_ELENCOPROGRASSIVI ~/finanziamenti/elencoprogressivi finanziamenti-elencoprogressivi later
GET    CARTACONTO_RICARICHE hbws/ricaricacartaconto/rapporti/(.+)/ricariche cartaconto-ricariche later
GET    CARTACONTO_RICARICA_PARAMETRI hbws/ricaricacartaconto/parametri cartaconto-ricarica-parametri later
POST   CARTACONTO_RICARICA_POST_RICHIESTA_AUTORIZZA_INIT hbws/ricaricacartaconto/rapporti/(.+)/richieste/(.+)/initAutorizzazione cartaconto-ricarica-post-richiesta-init later
POST   CARTACONTO_RICARICA_POST_RICHIESTA hbws/ricaricacartaconto/rapporti/(.+)/richieste(?!/) cartaconto-ricarica-post-richieste
GET    CARTACONTO_RICARICA_GET_RICHIESTA hbws/ricaricacartaconto/rapporti/(.+)/richieste/(.+) cartaconto-ricarica-get-richiesta later
GET    CARTACONTO_RICARICA_RAPPORTI hbws/ricaricacartaconto/rapporti cartaconto-ricarica-rapporti later
POST   CARTACONTO_RICARICA_POST_RICHIESTA_AUTORIZZA hbws/ricaricacartaconto/rapporti/(.+)/richieste/(.+)/autorizzazione cartaconto-ricarica-post-richiesta-autorizza later
POST   CARTACONTOMODIFICAEMAIL_POST_RICHIESTA_AUTORIZZA hbws/cartacontomodificaemail/richieste/(.+)/autorizzazione cartacontomodificaemail-post-richiesta-autorizza
POST   CARTACONTOMODIFICAEMAIL_POST_RICHIESTA_INIT hbws/cartacontomodificaemail/richieste/(.+)/initAutorizzazione cartacontomodificaemail-post-richiesta-init
POST   CARTACONTOMODIFICAEMAIL_POST_RICHIESTE hbws/cartacontomodificaemail/richieste cartacontomodificaemail-post-richieste
GET    CARTACONTOESTRATTOCONTO_GET_DATI hbws/cartacontoestrattoconto/carte/(.+)/estrattoconto cartacontoestrattoconto-get-dati later
GET    CARTACONTOESTRATTOCONTO_GET_CARTE hbws/cartacontoestrattoconto/carte cartacontoestrattoconto-get-carte later
PUT    SSO_PUT_AUTH_INFO hbws/auth/info sso-put-auth-info
POST   INIZIALIZZA_PASSO hbws/auth/inizializzaPasso inizializza-passo later
GET    CARTARICARICABILE_RICARICHE hbws/ricaricacarta/rapporti/(.+)/ricariche cartaricaricabile-ricariche later
POST   CARTARICARICABILE_POST_RICHIESTA_INIT hbws/ricaricacarta/rapporti/(.+)/richieste/(.+)/initAutorizzazione cartaricaricabile-post-richiesta-initautorizza
POST   CARTARICARICABILE_POST_RICHIESTA hbws/ricaricacarta/rapporti/(.+)/richieste(?!/) cartaricaricabile-post-richiesta
GET    CARTARICARICABILE_GET_RICHIESTA hbws/ricaricacarta/rapporti/(.+)/richieste/(.+) cartaricaricabile-get-richiesta later
GET    CARTARICARICABILE_RAPPORTI hbws/ricaricacarta/rapporti cartaricaricabile-rapporti later
POST   CARTARICARICABILE_POST_RICHIESTA_AUTORIZZA hbws/ricaricacarta/rapporti/(.+)/richieste/(.+)/autorizzazione cartaricaricabile-post-richiesta-autorizza
GET    CARTARICARICABILE_MOVIMENTI hbws/carte/(.+)/saldoMovimenti cartaricaricabile-movimenti later
GET    CARTARICARICABILE_NUOVO hbws/carte cartaricaricabile-nuovo later
GET    PROFILO_RAPPORTI ~/rapporti(?!/) profilo-rapporti
GET    PROFILO_RAPPORTI_PREDEFINITI ~/rapporti/predefiniti profilo-rapporti-predefiniti later
GET    CARTEECOMMERCE_PARAMETRI hbws/carteecommerce/parametri carteecommerce-parametri later
POST   CARTEECOMMERCE_POST_RICHIESTA hbws/carteecommerce/carte/(.+)/richieste(?!/) carteecommerce-post-richiesta
GET    CARTEECOMMERCE_GET_RICHIESTA hbws/carteecommerce/carte/(.+)/richieste carteecommerce-get-richiesta later
POST   CARTEECOMMERCE_POST_RICHIESTA_AUTORIZZAZIONE hbws/carteecommerce/carte/(.+)/richieste/(.+)/autorizzazione carteecommerce-post-richiesta-autorizzazione
POST   CARTEECOMMERCE_POST_RICHIESTA_ANNULLAMENTO hbws/carteecommerce/carte/(.+)/richieste/(.+)/annullamento carteecommerce-post-richiesta-annullamento
POST   CARTEECOMMERCE_POST_RICHIESTA_INIT_AUTORIZZAZIONE hbws/carteecommerce/carte/(.+)/richieste/(.+)/initAutorizzazione carteecommerce-post-richiesta-init-autorizzazione
GET    CARTEAMEX_PARAMETRI ~/carteamex/parametri carteamex-parametri later
GET    CARTEAMEX_CAMBIORAPPORTO ~/carteamex/cambioRapporto carteamex-cambioRapporto
POST   CARTEAMEX_PROCEDI ~/carteamex/procedi carteamex-procedi later
POST   AUTORIZZA_DISPOSITIVA_OLDGEN hbws/auth/credenziale autorizza-dispositiva-oldgen
PUT    MESSAGGI_ACCETTAZIONE_CONFERMA ~/messaggi/(.+) messaggi-accettazione-conferma
GET    CARTASI_CONSENSO ~/cartasi/consenso cartasi-consenso later
POST   CARTASI_CONSENSO ~/cartasi/consenso cartasi-consenso later
GET    CARTASI_SSOOBJECT ~/cartasi/ssoObject cartasi-ssoObject later
GET    CARTACONTO_CARTE hbws/cartacontostatoservizi/carte cartaconto-carte later
GET    VIX_PARAMETRI hbws/p2pvix/account/parametri vix-parametri later
POST   VIX_POST_RICHIESTA hbws/p2pvix/account/richieste(?!/) vix-post-richiesta
GET    VIX_GET_RICHIESTA hbws/p2pvix/account/richieste vix-get-richiesta later
POST   VIX_POST_RICHIESTA_INIT_AUTORIZZAZIONE hbws/p2pvix/account/richieste/(.+)/initAutorizzazione vix-post-richiesta-init-autorizzazione
POST   VIX_POST_RICHIESTA_AUTORIZZAZIONE hbws/p2pvix/account/richieste/(.+)/autorizzazione vix-post-richiesta-autorizzazione
POST   VIX_POST_RICHIESTA_CANCELLAZIONE hbws/p2pvix/account/cancellazioneRichieste(?!/) vix-post-richiesta-cancellazione
GET    VIX_GET_RICHIESTA_CANCELLAZIONE hbws/p2pvix/account/cancellazioneRichieste vix-get-richiesta-cancellazione later
GET    NORVEL_RICARICHE hbws/norvel2/ricarica/rapporti/(.+)/ricariche norvel-ricariche later
POST   VIX_POST_RICHIESTA_INIT_AUTORIZZAZIONE_CANCELLAZIONE hbws/p2pvix/account/cancellazioneRichieste/(.+)/initAutorizzazione vix-post-richiesta-init-autorizzazione-cancellazione
POST   VIX_POST_RICHIESTA_AUTORIZZAZIONE_CANCELLAZIONE hbws/p2pvix/account/cancellazioneRichieste/(.+)/autorizzazione vix-post-richiesta-autorizzazione-cancellazione
POST   VIX_POST_RICHIESTA_ANNULLAMENTO hbws/p2pvix/account/richieste/(.+)/annullamento vix-post-richiesta-annullamento
POST   VIX_POST_RICHIESTA_ANNULLAMENTO_CANCELLAZIONE hbws/p2pvix/account/cancellazioneRichieste/(.+)/annullamento vix-post-richiesta-annullamento-cancellazione
GET    NORVEL_RAPPORTI hbws/norvel2/ricarica/rapporti(?!/) norvel-rapporti later
GET    NORVEL_PARAMETRI hbws/norvel2/ricarica/parametri norvel-parametri later
POST   NORVEL_VALIDATE hbws/norvel2/ricarica/rapporti/(.+)/richieste(?!/) norvel.validate
GET    NORVEL_RICHIESTE hbws/norvel2/ricarica/rapporti/(.+)/richieste(?!/) norvel-richieste later
GET    NORVEL_RICHIESTA hbws/norvel2/ricarica/rapporti/(.+)/richieste/(.+) norvel-richiesta later
POST   NORVEL_RICHIESTA_AUTORIZZAZIONE hbws/norvel2/ricarica/rapporti/(.+)/richieste/(.+)/autorizzazione norvel-richiesta-autorizzazione
POST   NORVEL_RICHIESTA_ANNULLAMENTO hbws/norvel2/ricarica/rapporti/(.+)/richieste/(.+)/annullamento norvel-richiesta-annullamento
POST   CATEGORIE ~/widgets/rest/ui/categories/getAllCategoriesData categorie
GET    VIX_TRANSACTION_PARAMETRI hbws/p2pvix/transaction/parametri vix-transaction-parametri later
GET    VIX_TRANSACTION_ELENCO hbws/p2pvix/transaction/elenco vix-transaction-elenco later
GET    VIX_TRANSACTION_RAPPORTI hbws/p2pvix/transaction/rapporti vix-transaction-rapporti later
GET    VIX_TRANSACTION_GET_RICHIESTA hbws/p2pvix/transaction/richieste vix-transaction-get-richiesta later
POST   VIX_TRANSACTION_POST_RICHIESTA hbws/p2pvix/transaction/richieste(?!/) vix-transaction-post-richiesta
POST   VIX_TRANSACTION_POST_RICHIESTA_ANNULLAMENTO hbws/p2pvix/transaction/richieste/(.+)/annullamento vix-transaction-post-richiesta-annullamento
POST   VIX_TRANSACTION_POST_RICHIESTA_AUTORIZZAZIONE hbws/p2pvix/transaction/richieste/(.+)/autorizzazione vix-transaction-post-richiesta-autorizzazione
POST   VIX_TRANSACTION_POST_RICHIESTA_INIT_AUTORIZZAZIONE hbws/p2pvix/transaction/richieste/(.+)/initAutorizzazione vix-transaction-post-richiesta-init-autorizzazione
POST   WEXA_START_AND_GET_OFFERS ~/wexa/startAndGetOffers wexa-start-and-get-offers
GET    WEXA_FIRMA_DOCUMENTI ~/firmadocumenti firmadocumenti-parametri
GET    ASSEGNI_ESTERO ~/assegni/assegniEstero assegni-estero later
GET    TITOLI_IN_SCADENZA_TITOLI hbws/titoliscadenza/rapporti/(.+)/titoli titoli-in-scadenza
GET    TITOLI_IN_SCADENZA_RAPPORTI hbws/titoliscadenza/rapporti titoli-in-scadenza-rapporti later
GET    QUESTIONARIOMIFID_RAPPORTI hbws/questionariomifid/rapporti questionariomifid-rapporti later
GET    DEPOSITI_RISPARMIO_MOVIMENTI hbws/depositirisparmio/rapporti/(.+)/movimenti depositi-risparmio-movimenti later
GET    DEPOSITI_RISPARMIO_RAPPORTI hbws/depositirisparmio/rapporti depositi-risparmio-rapporti later
PUT    LE_MIE_APPLICAZIONI_SALVA ~/widgets/applicazioni le-mie-applicazioni-salva
GET    POSIZIONE_GLOBALE_STAMPA_DETTAGLIO ~/posizioneGlobale/stampa/dettaglio documento.pdf
GET    POSIZIONE_GLOBALE_STAMPA ~/posizioneGlobale/stampa documento.pdf
GET    POSIZIONE_GLOBALE ~/posizioneGlobale posizione-globale later
GET    TIMEDEPOSIT_PARAMETRI ~/timedeposit/parametri timedeposit-parametri later
GET    TIMEDEPOSIT_GET_DETTAGLIO ~/timedeposit/dettaglio timedeposit-get-dettaglio later
GET    TIMEDEPOSIT_GET_LISTA ~/timedeposit/lista timedeposit-get-lista later
GET    TIMEDEPOSIT_GET_PIANOCEDOLE ~/timedeposit/pianocedole timedeposit-get-pianocedole later
GET    TIMEDEPOSIT_GET_SIMULA_PIANOCEDOLE ~/timedeposit/simulapianocedole timedeposit-get-simulapianocedole later
GET    TIMEDEPOSIT_SIMULA_ESTINZIONE ~/timedeposit/simula/estinzione timedeposit-simula-estinzione later
GET    TIMEDEPOSIT_AUTORIZZA_ESTINZIONE ~/autenticazione/dispo/TIMEDEPOSITIACQUISTO_ANNULLO timedeposit-autorizza-estinzione
GET    TIMEDEPOSIT_GET_LISTINI ~/timedeposit/listini timedeposit-listini later
POST   TIMEDEPOSIT_SIMULA_APERTURA ~/timedeposit/simula/apertura timedeposit-simula-apertura later
GET    TIMEDEPOSITCAT_PARAMETRI ~/timedepositcat/parametri timedepositcat-parametri later
GET    TIMEDEPOSITCAT_GET_DETTAGLIO ~/timedepositcat/dettaglio timedepositcat-get-dettaglio later
GET    TIMEDEPOSITCAT_GET_LISTA ~/timedepositcat/lista timedepositcat-get-lista later
GET    TIMEDEPOSITCAT_GET_PIANOCEDOLE ~/timedepositcat/pianocedole timedepositcat-get-pianocedole later
GET    TIMEDEPOSITCAT_GET_SIMULA_PIANOCEDOLE ~/timedepositcat/simulapianocedole timedepositcat-get-simulapianocedole later
GET    TIMEDEPOSITCAT_SIMULA_ESTINZIONE ~/timedepositcat/simula/estinzione timedepositcat-simula-estinzione later
GET    TIMEDEPOSITCAT_AUTORIZZA_ESTINZIONE ~/autenticazione/dispo/TIMEDEPOSITACQUISTOCAT_ANNULLO timedepositcat-autorizza-estinzione
GET    TIMEDEPOSITCAT_GET_LISTINI ~/timedepositcat/listini timedepositcat-listini later
POST   TIMEDEPOSITCAT_SIMULA_APERTURA ~/timedepositcat/simula/apertura timedepositcat-simula-apertura later
GET    GESTIONECONSENSI_GET_PARAMETRI ~/gestioneconsensipsd2/parametri mascheraconsensi-parametri later
GET    GESTIONECONSENSI_GET_CONSENSI ~/gestioneconsensipsd2/consensi mascheraconsensi-consensi later
POST   GESTIONECONSENSI_POST_CONTROLLO ~/gestioneconsensipsd2/controllo mascheraconsensi-controllo later
POST   HUBAUTENTICAZIONE hubautenticazione hubautenticazione later
POST   VERIFY_APP verify_app verify_app later
GET    ZOVUZ_INVIATI ~/zovuz/inviati(?!/) zovuz-inviati later
GET    ZOVUZ_PARAMETRI ~/zovuz/parametri zovuz-parametri later
GET    ZOVUZ_BOZZE ~/zovuz/bozze zovuz-bozze later
GET    ZOVUZ_PIN ~/zovuz/pin zovuz-pin later
POST   ZOVUZ_BOZZE ~/zovuz/bozze zovuz-bozze later
PUT    ZOVUZ_SALVA ~/zovuz/bozze/(.+) zovuz-controllo later
DELETE ZOVUZ_SALVA ~/zovuz/bozze/(.+) zovuz-controllo later
POST   ZOVUZ_CONTROLLO ~/zovuz/controllo zovuz-controllo later
GET    ZOVUZ_AUTH ~/autenticazione/dispo/ZOVUZ zovuz-auth
POST   ZOVUZ_AUTORIZZA ~/autenticazione/dispo/ZOVUZ/autorizza zovuz-autorizza
GET    ZOVUZ_PAGAMENTI ~/zovuz/inviati/(.+) zovuz-pagamenti later
PUT    ZOVUZ_INVIO_LINK ~/zovuz/sendlink zovuz-inviolink
GET    ZOVUZ_STAMPA ~/zovuz/stampa zovuz-stampa
GET    WEB_COLLABORATION ~/webcollaboration/parametri web-collaboration-parametri
GET    REGOLE_UTENTE ~/categorization-rule/user regole-user later
POST   GESTIONE_MOVIMENTI_WIDGET ~/widgets/rest/ui/movimenti/getChartData gestione-movimenti-widget
GET    TAGS ~/transaction/tags tags
POST   TAGS ~/transaction/tags tags
POST   TRANSACTION ~/transaction salva-categoria
POST   ISTOGRAMMA ~/movimenti/istogramma istogramma later
POST   CHART_DATA ~/movimenti/gestioneMovimenti get-chart-data later
GET    PARAMETRI_CATEGORIE ~/categorization-rule/parametri parametri-categorie later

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

/**
 * The keys keep their slash because rulesOf looks up the exact text that its pattern matched,
 * slash included; a new head needs an entry here and a place in that pattern. The values are
 * RegExp source, not plain text. Each (.+) needs at least one character but may run across
 * slashes, so ~/contatti fits api/a/b/contatti and api/a/b/c/contatti, but not api/a/contatti. The
 * two groups of the first head count before those of the address: in ~/contatti/(.+) the last part
 * is group 3. This does not affect the choice of a rule, which is made with test.
 */
const HEADS: Readonly<Record<string, string>> = {
  '~/': 'api/(.+)/(.+)/',
  'hbws/': 'hbws/seam/resource/rest/',
};

/**
 * Gives the rules in the order of the text, since split, filter and map all keep it.
 * filter(Boolean) drops the empty strings that come from the line break after the opening
 * backtick, the one before the closing backtick and the blank line between the two blocks; without
 * it each would become a rule with an empty method. A line of spaces alone is not empty and is not
 * dropped. An address that is no valid regular expression makes the RegExp constructor throw, and
 * as RULES is built on loading, the whole module then fails to load.
 */
export const rulesOf = (lines: string): readonly Rule[] =>
  lines
    .split('\n')
    .filter(Boolean)
    .map((line) => {
      // A run of spaces counts as one separator, so the padding after GET or POST gives no empty
      // columns, but a space before the method would shift every column by one. The second column,
      // the name, is skipped, so it may occur twice, as CARTASI_CONSENSO does for GET and POST.
      // Whatever follows the file name gathers in special. The line "GET GET_STORICO_F24
      // ~/f24/storico f24-get-storico later" gives method GET, rest ~/f24/storico, mock
      // f24-get-storico and special ['later']; a line without extras gives an empty list.
      const [method = '', , rest = '', mock = '', ...special] = line.split(/ +/);
      // Only a head at the very start is replaced: hbws/carte becomes
      // hbws/seam/resource/rest/carte, and ~/contatti/1 becomes api/(.+)/(.+)/contatti/1. Other
      // addresses, such as api/public/prelogin or verify_app, go on unchanged. Since the result
      // becomes RegExp source, the table can use groups, alternatives and lookaheads, and
      // characters such as ? keep their special meaning. For instance, richieste(?!/) fits an
      // address that ends there or goes on with a query, but not richieste/5, which leaves the
      // longer addresses to their own rules.
      const address = rest.replace(/^(~|hbws)\//, (head) => HEADS[head] ?? head);
      // The pattern is not tied to the start or end of the URL, so a host before it or a query
      // after it does not prevent a match; the \b at each end stops it from beginning or ending
      // inside a word. Thus contatti/1 fits contatti/1?x=2 but not contatti/12. Without a g flag,
      // test remembers no position, so one rule can serve many requests. find(Number) picks the
      // first extra word that is a number other than zero: sent gives NaN and is passed over, so
      // ['sent', '404'] gives 404 and ['sent'] gives 200.
      return {
        method,
        url: new RegExp(`\\b${address}\\b`),
        mock,
        status: Number(special.find(Number) ?? 200),
        sent: special.includes('sent'),
        later: special.includes('later'),
      };
    });

/**
 * Must stand below UrlPath and HEADS, which are read at once. A request for contatti/1 fits
 * ~/contatti/1 and also ~/contatti, because the slash after contatti is a word boundary; it gets
 * address-book-get-contatto-1 only because that line comes first. PUT ~/(.+) and DELETE ~/(.+)
 * near the end take whatever customer path is left, so a new PUT or DELETE line for ~ has an
 * effect only above them. For a rule marked later, MockService starts from null instead of a file,
 * and DraftLists or movementAnswer can still build an answer on that.
 */
export const RULES = rulesOf(UrlPath);
