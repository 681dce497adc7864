/** Replaces the error code when a server fails in the middle of an order: it may have been carried out. */
export const MAY_BE_DONE = 'OVERRIDE_ERROR_CODE_500';

/** What the older services wrap what speaks against a call in, whatever its status. */
export const LEGACY_ERROR = 'kastrel.hb.ws.hbWsError';

/** What a refused call answers. The legacy back end and the login gateway have forms of their own. */
export interface ServerError {
  /** The text of "errore." and this code tells the user what is wrong. */
  codiceErrore?: string;
  readonly descrizioneErrore?: string;
  /** Number that the bank's support finds an unmapped error by. */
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
  /** Of a refused login: a code has been sent, by "sms" or by e-mail; or only the customer can lift the block. */
  readonly otpRequired?: boolean;
  readonly inviato?: string;
  readonly utenzaBloccata?: boolean;
  /** Of a refused customer whose bank has been taken over. */
  readonly extraData?: { readonly utenteCondiviso?: boolean; readonly dataDiNascitaRequired?: boolean };
}
