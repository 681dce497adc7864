/** What must happen to a credential before the customer may use it. */
export type StatoCredenziale =
  'MODIFICA_NON_NECESSARIA' | 'MODIFICA_PROPOSTA' | 'MODIFICA_OBBLIGATORIA' | 'INIZIALIZZAZIONE_OBBLIGATORIA';

/** How a customer logs in, as the server says it before the second step. */
export interface InfoAutenticazioneLogin {
  /** Code of the second factor: "S44" is the RSA software token, "S55" the smart OTP. */
  readonly SCHEMAAUTENTICAZIONE?: string;
  /** By the code of the credential. */
  readonly STATOCREDENZIALI?: Readonly<Record<string, StatoCredenziale>>;
  readonly domandeSegreteAbilitate?: boolean;
  /** False when the questions are still to be set. */
  readonly domandeSegreteInizializzate?: boolean;
  /** The kind of call that approves the login, if one does. */
  readonly TIPO?: string;
  /** Of the call: how long it may take, what is said and what the customer reads. */
  readonly 'SecureCall.Durata'?: string | number;
  readonly TESTORICHIESTACODICE_USCENTE_FALSE?: string;
  readonly TESTODOPOINSCODICE?: string;
  readonly TESTORICHIESTAOTPEMULATO?: string;
  readonly LUNGOTPEMULATO?: string | number;
  readonly CODICEDAVERIFICARE?: string;
  readonly CODICEDAVERIFICARE_LABEL_FE?: string;
  readonly 'NUMEROVERDE.INTERVALLO.POLLING'?: string | number;
  readonly 'NUMEROVERDE.MOSTRA.PREFISSOINTERNAZIONALE'?: string | boolean;
}

/** What the gateway wants to know before it lets the customer in. */
export interface GatewayInfo {
  readonly loginType?: 'LIGHT' | 'FULL';
  /** One code of a credential for each step. */
  readonly loginSteps?: readonly string[];
  readonly otpLunghezzaTokenCode?: number;
  readonly isPinRichiesto?: boolean;
  readonly isNuovoPinRichiesto?: boolean;
  readonly isNextTokenCodeRichiesto?: boolean;
  /** Positions of the user PIN from 0, with commas between them. */
  readonly posizioniRichieste?: string;
  readonly lunghezzaPin?: number;
  readonly lunghezzaMassimaCredenziale?: number;
  readonly lunghezzaMinimaCredenziale?: number;
  readonly isCaptchaRequired?: boolean;
  readonly produttore?: string;
  readonly modello?: string;
  readonly esitoDisponibile?: boolean;
  readonly tempoRimanente?: number;
  readonly tempoTotale?: number;
  readonly idWorkflow?: string;
  readonly tipoCredenzialeDaRichiedere?: string;
  /** Base64 of a PNG picture, which the phone with the customer's token can scan. */
  readonly qrCode?: string;
}

/** The second credential of a login. */
export interface SecondoPasso {
  /** Its code. */
  readonly codice: string;
  readonly info: InfoAutenticazioneLogin;
  /** None for a call. */
  readonly gateway?: GatewayInfo;
}

/** What the credential change works on; the password stays with the attempt. */
export interface CambioObbligatorio extends InfoAutenticazioneLogin {
  readonly username: string;
  readonly codiceIstituto: string;
}

/** Where an attempt to log in has led. */
export type LoginOutcome =
  | { readonly type: 'SUCCESS' }
  | { readonly type: 'CAMBIO_OBBLIGATORIO_CREDENZIALI'; readonly data: CambioObbligatorio }
  | { readonly type: 'GESTIONE_STEP2'; readonly data: SecondoPasso }
  /** The customer has a second factor that this app cannot ask for; `message` is the text key that says so. */
  | { readonly type: 'DISPOSITIVO_NON_DISPONIBILE'; readonly message: string }
  /** The attempt was left while it ran: there is nothing to do or to show. */
  | { readonly type: 'ABBANDONATO' };
