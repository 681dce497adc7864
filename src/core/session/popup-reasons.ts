import { HttpErrorResponse } from '@angular/common/http';
import { REFUSED_ELSEWHERE, Verdict, answerOf, isWaiting } from './carried-out';
import { isOutcomeUnknown } from './ok-state';

const reasons = new WeakSet<object>();

/**
 * For `catch`, before the failure is interpreted: marks the bank's reason for a refusal, so that it shows both in the
 * approval and in a popup.
 */
export function withPopup(failure: HttpErrorResponse): never {
  const answer = failure.error as Verdict | null;
  const isReason =
    typeof answer === 'object' &&
    !!answer &&
    Object.keys(answer).length > 0 &&
    // The login screen tells the customer that the session is over.
    failure.status !== 401 &&
    !isOutcomeUnknown(failure) &&
    !isWaiting(answer) &&
    // The customer has just typed the wrong credential, or refused the operation: they need no popup.
    (answer.stato !== 'CREDENZIALE_ERRATA' || !!answer.codiceErrore) &&
    answer.codiceErrore !== REFUSED_ELSEWHERE;
  if (isReason) reasons.add(answer);
  throw failure;
}

export const opensPopup = (refusal: unknown): boolean => reasons.has(answerOf(refusal));
