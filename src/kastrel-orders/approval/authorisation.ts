/** The server's description of the credential that approves an operation, as it came. */
export interface InformazioniAutenticazione {
  /** None: a button is enough. */
  readonly codiceCredenziale?: string | null;
  readonly otpPinRichiesto?: boolean;
  readonly otpNuovoPinRichiesto?: boolean;
  readonly otpNextTokenCodeRichiesto?: boolean;
  /** 0 or none: any number of digits. */
  readonly otpLunghezzaTokenCode?: number;
  readonly tokenSerialNumber?: string | null;
  /** The positions of the user PIN that are asked, from 0. */
  readonly posizioniRichiestes?: readonly number[] | null;
  /** The code that a token with a keypad is given. */
  readonly codiceApplicativo?: string | number;
  readonly produttore?: string;
  readonly parametri?: Readonly<Record<string, unknown>>;
}

/** What the customer typed; it is sent once and kept nowhere. */
export interface CredenzialeDispositiva {
  readonly otp?: string;
  readonly otpNextTokenCode?: string;
  readonly otpNuovoPin?: string;
  /** The digits asked of the user PIN, in the order asked. */
  readonly caratteri?: string;
  readonly pwd?: string;
}

/**
 * How the authorisation step ends: with a credential for the screen to send, with the order that the step has
 * authorised itself, or with nothing needed but the customer's word.
 */
export type Approval<O> =
  | { readonly type: 'credential'; readonly credential: CredenzialeDispositiva }
  | { readonly type: 'order'; readonly order: O | undefined }
  | { readonly type: 'nothing needed' };

/** The server's answer to an authorisation. */
export interface EsitoAutorizzazione<O> {
  readonly stato?: string;
  readonly codiceErrore?: string | null;
  /** What to ask for next; also in the body of a refusal. */
  readonly informazioniAutenticazioneDispositiva?: InformazioniAutenticazione;
  readonly disposizione?: O;
}
