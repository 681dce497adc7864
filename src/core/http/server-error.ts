/** Replaces the error code when a server fails while it handles an order, which may have been carried out. */
export const MAY_BE_DONE = 'OVERRIDE_ERROR_CODE_500';

/** The older services report errors in this field, whatever the HTTP status. */
export const LEGACY_ERROR = 'kastrel.hb.ws.hbWsError';

/** Body of a failed response. The older services and the login gateway use fields of their own. */
export interface ServerError {
  /** The text with the key "errore." plus this code tells the customer what is wrong. */
  codiceErrore?: string;
  readonly descrizioneErrore?: string;
  /** Number by which the bank's support finds an unmapped error. */
  readonly idRigaErroreNonMappato?: string | number;
  readonly [LEGACY_ERROR]?: {
    readonly code?: string | number;
    readonly msg?: string;
    readonly anomalia?: { readonly code?: string | number; readonly msg?: string };
  };
  readonly error?: string;
  readonly error_description?: string;
  readonly oicErrorCode?: string;
  readonly message?: string;
  /** Set after a refused login: a code was sent to the customer, by "sms" or e-mail, or their user is blocked. */
  readonly otpRequired?: boolean;
  readonly inviato?: string;
  readonly utenzaBloccata?: boolean;
  /** Set after the refused login of a customer whose bank this one has taken over. */
  readonly extraData?: { readonly utenteCondiviso?: boolean; readonly dataDiNascitaRequired?: boolean };
}
