import { HttpErrorResponse } from '@angular/common/http';
import { ERRORE_CONNESSIONE, isOutcomeUnknown } from '@/core/session/ok-state';

/** That there was no answer, or the body that says why not. */
export const whyRefused = (failure: HttpErrorResponse): unknown =>
  isOutcomeUnknown(failure) ? ERRORE_CONNESSIONE : failure.error;

/** For `catch`: before an operation is sent nothing is carried out, whatever has become of an answer. */
export function rejectAsNotDone(failure: unknown): never {
  const reason = failure instanceof HttpErrorResponse ? whyRefused(failure) : failure;
  throw reason === ERRORE_CONNESSIONE ? 'GENERIC.ERROR_TEXT' : reason;
}
