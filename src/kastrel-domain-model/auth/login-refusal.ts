import { HttpErrorResponse } from '@angular/common/http';
import { ServerError } from '../../kastrel-core/http/server-error';

/** What the login services say, and the text that tells the user. */
const TEXTS: Readonly<Record<string, string>> = {
  'Errore Autenticazione': 'MSG-ERRORE.CREDENZIALI-ERRATE',
  'Wrong Password': 'auth.form.credenzialiErrate',
  'Blocco Light': 'MSG-ERRORE.CREDENZIALI-ERRATE-BLOCCO-LIGHT',
  'Utenza Bloccata': 'auth.form.utenteBloccato',
};

export const UNREACHABLE = 'ERRORE_SERVIZIO_NON_RAGGIUNGIBILE';

/** Why a login was refused, for `buildErrorMessage`: a text or its key, or else the failure as it came. */
export function loginRefusal(failure: unknown): unknown {
  if (!(failure instanceof HttpErrorResponse)) {
    return failure;
  }
  if (failure.status === 0) {
    return UNREACHABLE;
  }
  const body = (failure.error ?? {}) as ServerError & { readonly status?: string };
  if (body.error === 'invalid_grant') {
    return TEXTS[body.error_description ?? ''] ?? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE';
  }
  if (body.status === 'DENIED' && body.oicErrorCode === 'IDAAS-21039') {
    return TEXTS['Utenza Bloccata'];
  }
  // The identity server puts what it means in quotes.
  const message = /"([^"]*)"/.exec(body.message ?? '')?.[1] ?? body.message;
  return message ? (TEXTS[message] ?? message) : failure;
}
