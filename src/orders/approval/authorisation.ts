/** The server's description of the credential that approves an operation, as it came. */
export interface InformazioniAutenticazione {
  /** None: a button is enough. */
  readonly codiceCredenziale?: string | null;
  readonly otpPinRichiesto?: boolean;
  readonly otpNuovoPinRichiesto?: boolean;
  /** The PIN of the token is typed beside its password. The login alone wants it. */
  readonly pinDaInviare?: boolean;
  readonly otpNextTokenCodeRichiesto?: boolean;
  /** 0 or none: any number of digits. */
  readonly otpLunghezzaTokenCode?: number;
  readonly tokenSerialNumber?: string | null;
  /** The positions of the user PIN that are asked, from 0. */
  readonly posizioniRichiestes?: readonly number[] | null;
  /** The code that a token with a keypad is given; during a call, a second one to compare or to key in. */
  readonly codiceApplicativo?: string | number;
  /** Who has made the token; "SCOTP_SW" is the smart OTP. */
  readonly produttore?: string;
  /** Base64 of what the RSA token signs. */
  readonly otpSignaturePayload?: string | null;
  /** From the older services: the same without Base64. It may contain any character. */
  readonly datiDaFirmare?: string;
  /** Base64 of a PNG picture, which the phone with the customer's token can scan. */
  readonly qrCodeSecureCall?: string;
  /** Of a call: the number, and the code to key in. */
  readonly numeroDaChiamare?: string;
  readonly otp?: string;
  readonly prefissoInternazionale?: string | null;
  readonly mostraPrefisso?: boolean;
  /** Text key or text of the label that `codiceApplicativo` has during a call. */
  readonly codiceApplicativoLabel?: string;
  /** Text keys for a call that has words of its own: what the customer does, and what `otp` is. */
  readonly istruzioniLabel?: string;
  readonly otpLabel?: string;
  /** Shown in place of `codiceApplicativo`, which is then only keyed in. */
  readonly codiceDaVerificare?: string;
  /** How long the codes of a call are valid, in a unit of the server's. */
  readonly tempoRimanente?: number;
  readonly tempoTotale?: number;
  readonly parametri?: Readonly<Record<string, unknown>>;
}

/** What the customer typed; it is sent once and kept nowhere. */
export interface CredenzialeDispositiva {
  readonly otp?: string;
  readonly otpNextTokenCode?: string;
  readonly otpNuovoPin?: string;
  readonly pin?: string;
  /** The digits asked of the user PIN, in the order asked. */
  readonly caratteri?: string;
  readonly pwd?: string;
}

/**
 * How the authorisation step ends: with a credential for the screen to send, with nothing needed but the customer's
 * word, or with a yes that comes from elsewhere, such as a call. `wait` resolves with what the server answered, or
 * with nothing when the customer no longer waits, and rejects as `Operation.send` does.
 */
export type Approval<O> =
  | { readonly type: 'credential'; readonly credential: CredenzialeDispositiva }
  | { readonly type: 'elsewhere'; readonly wait: () => Promise<EsitoAutorizzazione<O> | undefined> }
  | { readonly type: 'nothing needed' };

/** The server's answer to an authorisation. */
export interface EsitoAutorizzazione<O> {
  readonly stato?: string;
  readonly codiceErrore?: string | null;
  /** What to ask for next; also in the body of a refusal. */
  readonly informazioniAutenticazioneDispositiva?: InformazioniAutenticazione;
  readonly disposizione?: O;
  /** Of a change of credentials: the former one was mistyped, not the one that approves the change. */
  readonly isOldWrong?: boolean;
}
