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
  /** The customer has a second factor that this app cannot ask for; `message` is the text key that says so. */
  | { readonly type: 'DISPOSITIVO_NON_DISPONIBILE'; readonly message: string }
  /** The attempt was left while it ran: there is nothing to do or to show. */
  | { readonly type: 'ABBANDONATO' };
