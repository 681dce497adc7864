import { HttpErrorResponse } from '@angular/common/http';

/** Tells the caller that nobody knows whether the server has done it, and not that the server refuses. */
export const ERRORE_CONNESSIONE = 'ERRORE_CONNESSIONE';

/**
 * There was no response, only a gateway's, or an error without details from the service itself. `carried-out.ts` decides
 * whether an approved operation was carried out.
 */
export function isOutcomeUnknown({ status, error }: HttpErrorResponse): boolean {
  return (
    status < 300 ||
    [502, 503, 504].includes(status) ||
    (status >= 500 && (typeof error !== 'object' || !Object.keys(error ?? {}).length))
  );
}

/**
 * For answers that say in `stato` whether a step of the login is done: only "OK" resolves. Anything else rejects with
 * the answer, a failed call with its body; what cannot be known, with `ERRORE_CONNESSIONE`.
 */
export async function okState<T extends { readonly stato?: string }>(call: Promise<T>): Promise<T> {
  const answer: T | null = await call.catch((failure: HttpErrorResponse) => {
    throw isOutcomeUnknown(failure) ? ERRORE_CONNESSIONE : failure.error;
  });
  if (answer?.stato === 'OK') {
    return answer;
  }
  throw answer?.stato ? answer : ERRORE_CONNESSIONE;
}
