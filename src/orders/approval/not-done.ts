import { HttpErrorResponse } from '@angular/common/http';
import { ERRORE_CONNESSIONE, isOutcomeUnknown } from '@/core/session/ok-state';

/** `ERRORE_CONNESSIONE` if the outcome is unknown, otherwise the body of the error response. */
export const whyRefused = (failure: HttpErrorResponse): unknown =>
  isOutcomeUnknown(failure) ? ERRORE_CONNESSIONE : failure.error;

/** For `catch`, on requests that carry nothing out: even a lost response is then reported as a plain failure. */
export function rejectAsNotDone(failure: unknown): never {
  const reason = failure instanceof HttpErrorResponse ? whyRefused(failure) : failure;
  throw reason === ERRORE_CONNESSIONE ? 'GENERIC.ERROR_TEXT' : reason;
}
