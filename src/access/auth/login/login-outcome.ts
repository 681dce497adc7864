/** Whether a credential must be changed or set before the login can go on. A proposed change isn't required. */
export type StatoCredenziale =
  'MODIFICA_NON_NECESSARIA' | 'MODIFICA_PROPOSTA' | 'MODIFICA_OBBLIGATORIA' | 'INIZIALIZZAZIONE_OBBLIGATORIA';

/** How the customer logs in, as the server reports it before the second step. */
export interface InfoAutenticazioneLogin {
  /** Code of the second factor: "S44" is the RSA software token, "S55" the smart OTP. */
  readonly SCHEMAAUTENTICAZIONE?: string;
  /** State of each credential, by its code. */
  readonly STATOCREDENZIALI?: Readonly<Record<string, StatoCredenziale>>;
  readonly domandeSegreteAbilitate?: boolean;
  /** False when the questions are still to be set. */
  readonly domandeSegreteInizializzate?: boolean;
  /** Kind of phone call that approves the login, if there is one. */
  readonly TIPO?: string;
  /** Settings of the phone call: its duration, the spoken texts and those that the app shows. */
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

/** What the gateway requires for the login. */
export interface GatewayInfo {
  readonly loginType?: 'LIGHT' | 'FULL';
  /** One credential code for each step. */
  readonly loginSteps?: readonly string[];
  readonly otpLunghezzaTokenCode?: number;
  readonly isPinRichiesto?: boolean;
  readonly isNuovoPinRichiesto?: boolean;
  readonly isNextTokenCodeRichiesto?: boolean;
  /** Requested positions in the user PIN, counted from 0 and separated by commas. */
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
  /** Code of the credential. */
  readonly codice: string;
  readonly info: InfoAutenticazioneLogin;
  /** Response of the gateway, if it was asked. */
  readonly gateway?: GatewayInfo;
}

/** Data for a forced change of credentials. The password stays in `LoginAttempt`. */
export interface CambioObbligatorio extends InfoAutenticazioneLogin {
  readonly username: string;
  readonly codiceIstituto: string;
}

export type LoginOutcome =
  | { readonly type: 'SUCCESS' }
  | { readonly type: 'CAMBIO_OBBLIGATORIO_CREDENZIALI'; readonly data: CambioObbligatorio }
  | { readonly type: 'GESTIONE_STEP2'; readonly data: SecondoPasso }
  /** The customer has a second factor that this app cannot ask for; `message` is the text key that says so. */
  | { readonly type: 'DISPOSITIVO_NON_DISPONIBILE'; readonly message: string }
  /** The customer has left the attempt, or has been told why it ended: there is nothing more to show. */
  | { readonly type: 'ABBANDONATO' };
