import { HttpErrorResponse } from '@angular/common/http';
import { REFUSED_ELSEWHERE, Verdict, answerOf, isWaiting } from './carried-out';
import { isOutcomeUnknown } from './ok-state';

const reasons = new WeakSet<object>();

/**
 * For `catch`, before the failure is judged: what the bank has against this call opens a popup, beside the approval that
 * says it, too.
 */
export function withPopup(failure: HttpErrorResponse): never {
  const answer = failure.error as Verdict | null;
  const isReason =
    typeof answer === 'object' &&
    !!answer &&
    Object.keys(answer).length > 0 &&
    // The login screen says that a session is over.
    failure.status !== 401 &&
    !isOutcomeUnknown(failure) &&
    !isWaiting(answer) &&
    // He has typed it, or said no, a moment ago.
    (answer.stato !== 'CREDENZIALE_ERRATA' || !!answer.codiceErrore) &&
    answer.codiceErrore !== REFUSED_ELSEWHERE;
  if (isReason) reasons.add(answer);
  throw failure;
}

export const opensPopup = (refusal: unknown): boolean => reasons.has(answerOf(refusal));
