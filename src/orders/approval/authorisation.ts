/** The server's description of the credential that approves an operation. */
export interface InformazioniAutenticazione {
  /** Undefined or null if a button is enough. */
  readonly codiceCredenziale?: string | null;
  readonly otpPinRichiesto?: boolean;
  readonly otpNuovoPinRichiesto?: boolean;
  /** The customer also types the token's PIN, beside the one-time password. Only logins request it. */
  readonly pinDaInviare?: boolean;
  readonly otpNextTokenCodeRichiesto?: boolean;
  /** 0 or undefined for any number of digits. */
  readonly otpLunghezzaTokenCode?: number;
  readonly tokenSerialNumber?: string | null;
  /** Requested positions of the user PIN, counted from 0. */
  readonly posizioniRichiestes?: readonly number[] | null;
  /** For a token with a keypad: the code to type on it. For a phone call: a second code to compare or to key in. */
  readonly codiceApplicativo?: string | number;
  /** Manufacturer of the token; "SCOTP_SW" for the smart OTP. */
  readonly produttore?: string;
  /** Data that the RSA token signs, in Base64. */
  readonly otpSignaturePayload?: string | null;
  /** Data that the RSA token signs, from the older services: not in Base64, and with any characters. */
  readonly datiDaFirmare?: string;
  /** QR code as a PNG in Base64, to scan with the phone that holds the customer's token. */
  readonly qrCodeSecureCall?: string;
  /** For a phone call: the number to dial, and in `otp` the code to key in. */
  readonly numeroDaChiamare?: string;
  readonly otp?: string;
  readonly prefissoInternazionale?: string | null;
  readonly mostraPrefisso?: boolean;
  /** Label of `codiceApplicativo` during a phone call: text or text key. */
  readonly codiceApplicativoLabel?: string;
  /** Text keys for a phone call, if they aren't the usual ones: the instructions, and the label of `otp`. */
  readonly istruzioniLabel?: string;
  readonly otpLabel?: string;
  /** Shown instead of `codiceApplicativo`, which is then only dialled as tones. */
  readonly codiceDaVerificare?: string;
  /** How long the codes of a phone call remain valid, in the unit of `tempoTotale`. */
  readonly tempoRimanente?: number;
  readonly tempoTotale?: number;
  readonly parametri?: Readonly<Record<string, unknown>>;
}

/** A credential that the customer has typed, or that a token on this phone has made. */
export interface CredenzialeDispositiva {
  readonly otp?: string;
  readonly otpNextTokenCode?: string;
  readonly otpNuovoPin?: string;
  readonly pin?: string;
  /** Requested digits of the user PIN, in the order in which they are requested. */
  readonly caratteri?: string;
  readonly pwd?: string;
}

/**
 * How the customer approves: with a typed credential, with a button alone ("nothing needed"), or elsewhere, such as by
 * a phone call. `wait` resolves with the server's response, or with undefined if the customer cancels. It rejects as
 * `Operation.send` does.
 */
export type Approval<O> =
  | { readonly type: 'credential'; readonly credential: CredenzialeDispositiva }
  | { readonly type: 'elsewhere'; readonly wait: () => Promise<EsitoAutorizzazione<O> | undefined> }
  | { readonly type: 'nothing needed' };

/** The server's response to an authorisation. */
export interface EsitoAutorizzazione<O> {
  readonly stato?: string;
  readonly codiceErrore?: string | null;
  /** After a refusal: the credential for the next try. During a phone call: how long the codes remain valid. */
  readonly informazioniAutenticazioneDispositiva?: InformazioniAutenticazione;
  readonly disposizione?: O;
  /** When a credential is changed: the customer mistyped the old one, not the one that approves the change. */
  readonly isOldWrong?: boolean;
}
