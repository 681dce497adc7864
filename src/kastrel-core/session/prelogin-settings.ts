/*
 * Turns the bank's parameter map into typed settings for the time before login. PRELOGIN is the
 * table behind it: an entry ties a setting's name to a parameter key, a default and a way to read
 * the raw value, and applyPrelogin hands table and map to readParameters. Absent or unreadable
 * values give the default, so for the rest after a tap '800' becomes 800, while 'presto' and 0
 * both give 500. The interfaces describe JSON parameters; they are gone at run time, so they state
 * what the bank is expected to send and check none of it.
 */
import { Lingue } from '../texts/language-service';
import { ParameterMap, Settings, bool, json, number, readParameters, text } from './parameters';
import { MenuItem } from './types';

/** A shortcut of the pre-login page; `id` is that of a menu entry. */
export interface QuickLink {
  readonly id: string;
  readonly label: string;
  /**
   * Left out, this and the next flag are undefined: a truth test takes that as false, a comparison
   * with `false` does not.
   */
  readonly default?: boolean;
  readonly loginNecessario?: boolean;
}

/** A picture, or one or two colours. */
export interface Sfondo {
  /**
   * Required for pictures and colours alike. The fields of either kind are all optional, so the
   * type does not tell which kind it is; a reader has to look at what is there.
   */
  readonly thumb: string;
  readonly img?: string;
  readonly colore1?: string;
  readonly colore2?: string;
}

/** A source of news; `key` is the bank's access key there. */
export interface Feed {
  /**
   * Holds for the compiler only: a source outside these four can still arrive in the bank's JSON.
   */
  readonly tipoFeed: 'FACEBOOK' | 'TWITTER' | 'YOUTUBE' | 'MILANOFINANZA';
  readonly url: string;
  /**
   * Must stay out of the log. When the list of feeds cannot be parsed, the warning names the
   * parameter and leaves out its value, because this key may be in it.
   */
  readonly key: string;
  readonly username: string;
}

/**
 * One entry of `elementi`. Three fields are required, and the default in PRELOGIN fills in just
 * those; a reader has to cope without any of the others.
 */
export interface ElementoLogin {
  readonly id: string;
  readonly visibile: boolean;
  /**
   * The default counts from 0, in the same order as it lists its elements.
   */
  readonly ordine: number;
  readonly sref?: string;
  readonly srefandroid?: string;
  readonly srefios?: string;
  readonly inAppEsterna?: boolean;
  readonly icon?: string;
  readonly icona?: string;
  readonly label?: string;
}

/** What the bank leaves out is not shown. */
export interface PersonalizzazioneLogin {
  /**
   * The default fills in all three parts, but a value from the bank may lack any of them, so
   * readers must allow for undefined here even though it never shows with the default.
   */
  readonly elementi?: readonly ElementoLogin[];
  readonly vadereDadud?: { readonly visibile: boolean };
  readonly fotoProfilo?: { readonly visibile: boolean };
}

/**
 * One slide of the tour. It needs a picture for each of the two platforms, with no common one to
 * fall back on, while each of its three texts may be missing.
 */
export interface TourSlide {
  readonly img: { readonly ios: string; readonly android: string };
  readonly testoInAlto?: string;
  readonly testoAlCentro?: string;
  readonly testoInBasso?: string;
}

/**
 * Describes the parameter when it is filled in completely. A value such as '{"android":{}}' is
 * taken as it is, without `channels`, whereas '7' is no object and gives null, the same as an
 * absent parameter.
 */
interface PushChannels {
  readonly android: {
    readonly channels: readonly {
      readonly id: string;
      readonly description: string;
      readonly importance: number;
      readonly vibration: boolean;
    }[];
  };
}

/** What the bank sets before anyone logs in. */
const PRELOGIN = {
  // Login and tokens
  modoFlussoLogin: text<'DORVENT' | 'ROPC'>('PRELOGIN.MODO_FLUSSO_LOGIN', 'DORVENT'),
  nuovoFlussoSelfReset: bool('self.reset.blocco.full.invio.otp'),
  rsaPush: bool('PRELOGIN.APP_RSAVASCO_OAG_ENABLED'),
  /** Milliseconds for which the login and authorisation buttons rest after a tap. */
  durataDisattivazionePulsantiDispo: number('MOBILE.DURATA_DISATTIVAZIONE_PULSANTI_DISPO', 500),
  facilitaAccessoPinUtente: bool('PIN_UTENTE.FACILITA_ACCESSO'),
  /** Milliseconds for which a typed digit of the PIN stays readable. */
  facilitaAccessoDurata: number('FACILITA_ACCESSO.DURATA', 1500),
  forzaScritturaTokenSerialNumberS44: bool('PRELOGIN.FORZASCRITTURATOKENSERIALNUMBERS44'),
  abilitaChannel: json<PushChannels | null>('PRELOGIN.PUSH_NOTIFICATION.CHANNEL', null),
  preloginRichiestaPermission: json<ParameterMap | null>('PRELOGIN.RICHIESTA_PERMISSION', null),
  reinstallaTokenSoftware: bool('TOKENSW_REINSTALLA-PER-DEVICEIDINACCESSIBLE'),
  salvaFingerCompleto: bool('PRELOGIN.SALVA_FINGER_COMPLETO', true),
  migrazioneDaZez: bool('PRELOGIN.MIGRATE_FROM_ZEZ'),
  forzaNotifichePush: bool('PRELOGIN.RSA_FORZA_ATTIVAZIONE_PUSH'),
  rsaPushKaleyra: bool('rsa.push.kaleyra.enabled'),

  // Login page
  personalizzazioneLogin: json<PersonalizzazioneLogin>('PRELOGIN.PERSONALIZZAZIONE_LOGIN', {
    elementi: [
      { id: 'trovaAtm', visibile: true, ordine: 0 },
      { id: 'bloccoCarte', visibile: true, ordine: 1 },
      { id: 'contatti', visibile: true, ordine: 2 },
    ],
    vadereDadud: { visibile: true },
    fotoProfilo: { visibile: true },
  }),
  useSwipeFooter: bool('PRELOGIN.USE_SWIPE_FOOTER'),
  mostraNascondiSaldoVisible: bool('PRELOGIN.MOSTRANASCONDISALDO'),
  openLinkInBrowser: bool('PRELOGIN.PRIVACY_INBROWSER'),
  funzioniSmartAttive: bool('PRELOGIN.FUNZIONI_SMART_ATTIVE', true),
  recuperaOperazioniVisibile: bool('PRELOGIN.FUNZIONI_SMART_VISIBILE', true),
  VisualizzaScannerSecureCall: bool('NUMEROVERDE.FACILITA_TONI_DTMF'),
  secureCallSeparatore1: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE1', ';'),
  secureCallSeparatore2: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE2', ';'),
  tipologiaAtm: text('PRELOGIN.RICERCA_ATM.TIPOLOGIA', 'STANDARD'),

  // Header, side menu and help
  mostraPrelogin: bool('PRELOGIN.MOSTRAPRELOGIN'),
  mostraIconeMenu: bool('PRELOGIN.MOSTRA_ICONE_MENU'),
  mostraProfiloSuNavbar: bool('PRELOGIN.PROFILO_VISIBILE_DA_NAVBAR'),
  mostraProfiloInMenu: bool('PRELOGIN.PROFILO_VISIBILE_DA_MENU', true),
  NavbarLogoInveceDiIconeRubricaEHelp: bool('PRELOGIN.NAVBAR.LOGOINVECEDIICONERUBRICAEHELP'),
  mostraChatIFM: {
    key: 'HEADER.MOSTRA_ICONA_CHAT',
    standard: false,
    // Compares strictly with one letter, so true and 'S' both give false. `bool` would take true
    // as true, which is why this entry spells out its key, default and reader by itself.
    read: (value: unknown): boolean => value === 'C',
  },
  mostraLogoHeader: bool('PRELOGIN.MOSTRALOGOHEADER'),
  mostraLabelImpostazioni: bool('PRELOGIN.MOSTRALABELIMPOSTAZIONI'),
  numeriUtili: json<readonly { label: string; number: string }[]>('PRELOGIN.NUMERI_UTILI', []),
  mailDirettoPrelogin: json<{
    /**
     * Any part of the mail may be missing, and with the default, an empty object, all three are.
     */
    readonly template_testo?: string;
    readonly mail_oggetto?: string;
    readonly mail_destinatario?: string;
  }>('PRELOGIN.CONTATTI_UTILI.MAIL_DIRETTO', {}),
  bloccoCarte: json<readonly { image: string; label: string; number: string }[]>('PRELOGIN.BLOCCO_CARTE', []),

  // Pre-login and information pages
  menuPrelogin: json<readonly MenuItem[]>('PRELOGIN.MENU', []),
  menuRapidoPrelogin: json<readonly MenuItem[]>('PRELOGIN.PAGINAPRELOGIN.MENU_RAPIDO', []),
  abilitaPersonalizzazionePrelogin: bool('PRELOGIN.PAGINAPRELOGIN.ABILITA_PERSONALIZZAZIONE', true),
  feedPrelogin: text('PRELOGIN.PAGINAPRELOGIN.FEED_NEWS', 'NONE'),
  feeds: json<readonly Feed[]>('PRELOGIN.FEED', []),
  sfondi: json<readonly Sfondo[]>('PRELOGIN.PAGINAPRELOGIN.PERS.SFONDI', []),
  quickLinks: json<readonly QuickLink[]>('PRELOGIN.PAGINAPRELOGIN.PERS.FUNZ_DISPONIBILI', []),
  funzioniContattiPrelogin: text('PRELOGIN.CONTATTI_UTILI.FUNZIONI', ''),
  numUtiliMorvale: json<readonly { titolo: string; descrizione: string; numero: string }[]>(
    'PRELOGIN.CONTATTI_UTILI.NUM_UTILI_MORVALE_BANK',
    [],
  ),
  faq: json<readonly { titolo: string; descrizione: string }[]>('PRELOGIN.CONTATTI_UTILI.FAQ', []),
  atmMorvaleEndpoint: text('PRELOGIN.RICERCA_ATM.MORVALE_BANK.ENDPOINT_API', ''),
  atmMorvaleBranches: json<readonly { code: string; name: string }[]>(
    'PRELOGIN.RICERCA_ATM.MORVALE_BANK.TIPOLOGIE_ATM',
    [],
  ),
  atmMorvaleRaggio: text('PRELOGIN.RICERCA_ATM.MORVALE_BANK.RAGGIO', '30'),
  accettazioneCookie: json<{ readonly href?: string }>('PRELOGIN.COOKIES', {}),
  lingue: json<Lingue>('PRELOGIN.LINGUE', {
    default: 'IT',
    lingue: [{ codice: 'IT', locale: 'it-IT', label: 'prelogin.sceltaLingue.italiano' }],
  }),
  tourPrelogin: json<readonly TourSlide[]>('PRELOGIN.TOUR', []),

  // Authentication devices and biometrics
  smartOtpMigrazione: bool('PRELOGIN.SMART_OTP_MIGRAZIONE', true),
  migrazioneToken: bool('PRELOGIN.MIGRAZIONE_TOKEN'),
  rsaForzaMigrazione: bool('PRELOGIN.RSA_FORZA_MIGRAZIONE'),
  enablePendingOperations: bool('PRELOGIN.PENDINGOPS_VISIBILE'),
  showRegistrationId: bool('PRELOGIN.SHOW_REGISTRATION_ID'),
  mostraCopiaToken: bool('TOKENRSA.COPIA_TOKEN'),
  credenzialiabilmodbiometricalogon: text('BIOM.CREDENZIALIABILMODBIOMETRICA.LOGON', ''),
  credenzialiabilmodbiometricadispo: text('BIOM.CREDENZIALIABILMODBIOMETRICA.DISPO', ''),
  lettoriammessi: text('BIOM.LETTORIAMMESSI', ''),
  logonsensoreautomatico: bool('BIOM.LOGON.SENSOREAUTOMATICO'),
  disposensoreautomatico: bool('BIOM.DISPO.SENSOREAUTOMATICO'),
  abilitaNonRicordarePiu: bool('BIOM.ABILITA_NONRICORDAREPIU'),
  mostraMessaggioSpecificoSO: bool('BIOM.MOSTRA_MESSAGGIO_SPECIFICO_SO'),
  configurazioneMessaggioSpecificoSO: json<{ readonly iOS?: readonly string[] }>(
    'BIOM.CONFIGURAZIONE_MESSAGGIO_SPECIFICO_SO',
    {},
  ),

  // After the login
  wexaInteractionPointLogin: text('PRELOGIN.WEXA.INTPOINT.LOGIN', 'IP_HB_HP1'),
  wexaInteractionPointBonifico: text('PRELOGIN.WEXA.INTPOINT.BONIFICO', 'IP_HB_BN1'),
  wexaInteractionPointVetrina: text('PRELOGIN.WEXA.INTPOINT.VETRINA', 'IP_HP_VP1'),
  mostraSceltaRapporti: bool('ABILITAZIONE_RAPPORTO_WIDGETS'),
  /** Unset, the search for cash machines leaves it to the server. */
  atmMirdotAbilitato: { ...bool('ATM_MIRDOT_ABILITA'), standard: undefined as boolean | undefined },
  parametriAtmStandard: json<{
    /**
     * The choices are numbers or 'NONE', but the default choice is a string: '10' means the entry
     * 10. A strict comparison of the two is false, so one of them has to be converted before the
     * default can be found in the list.
     */
    readonly RAGGIO_KM: { readonly raggi: readonly (number | 'NONE')[]; readonly raggio_default: string };
  }>('PRELOGIN.RICERCA_ATM.STANDARD.PARAMETRI', {
    RAGGIO_KM: { raggi: [10, 25, 50, 100, 200, 'NONE'], raggio_default: '10' },
  }),
  condivisioneTipo: text('CONDIVISIONE.TIPO', 'SMS,MAIL'),
  enableLandscapePage: bool('PRELOGIN.LANDSCAPE_PAGE.ENABLED'),

  // Release notes and update notice
  paginaOverlayNoteRilascio: json<{
    /**
     * With the default, an empty object, all four flags are undefined and count as off in a truth
     * test. The bank has to send true for each one that it wants.
     */
    readonly visualizza?: boolean;
    readonly mostraNoteRilascio?: boolean;
    readonly mostraAvvisoAggiornamento?: boolean;
    readonly avvisoAggiornamentoForzaUpdate?: boolean;
  }>('PRELOGIN.PAGINAOVERLAYNOTERILASCIO', {}),
  urlStoreAndroid: text('URL_STORE.ANDROID', ''),
  urlStoreIOS: text('URL_STORE.IOS', ''),
  versioneStoreAndroid: text('VERSIONE_STORE.ANDROID', '4.0.1'),
  versioneStoreIOS: text('VERSIONE_STORE.IOS', '4.0.1'),
};

/**
 * Follows the table, so a new entry needs no second declaration, and renaming one makes the
 * compiler point at the code that still reads the old name.
 */
export type PreloginSettings = Settings<typeof PRELOGIN>;

/** Every setting anew: a parameter that is gone puts its setting back to the default. */
export const applyPrelogin = (map: ParameterMap): PreloginSettings => readParameters(PRELOGIN, map);
