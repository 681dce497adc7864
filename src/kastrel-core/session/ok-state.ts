import { HttpErrorResponse } from '@angular/common/http';

/** Tells who polls that the connection is lost, and not that the server refuses. */
export const ERRORE_CONNESSIONE = 'ERRORE_CONNESSIONE';

/**
 * For answers that say in `stato` whether the operation is done: only "OK" resolves. Anything else rejects
 * with the answer, a failed call with its body.
 */
export async function okState<T extends { readonly stato?: string }>(call: Promise<T>): Promise<T> {
  const answer = await call.catch((failure: HttpErrorResponse) => {
    throw failure.status === 0 ? ERRORE_CONNESSIONE : failure.error;
  });
  if (answer?.stato !== 'OK') {
    throw answer;
  }
  return answer;
}
