import { HttpContext, HttpErrorResponse } from '@angular/common/http';
import type { TranslateService } from '@ngx-translate/core';
import { withoutErrorPopup } from '../http/call-marks';
import { LEGACY_ERROR, MAY_BE_DONE, ServerError } from '../http/server-error';
import { buildErrorMessage, saysNothing } from '../utility/utility';
import { isWrongCredential } from './is-wrong-credential';
import { ERRORE_CONNESSIONE } from './ok-state';

/** What a server says of an order or a change that it was to carry out. */
export interface Verdict extends Omit<ServerError, 'codiceErrore'> {
  readonly stato?: string;
  readonly codiceErrore?: string | null;
}

/** The customer has said no on another phone. */
export const REFUSED_ELSEWHERE = 'A_TRANSAZIONE_RIFIUTATA';

/** There is no answer yet. */
export const isWaiting = (refusal: unknown): boolean => (refusal as Verdict | null)?.stato === 'ATTENDERE';

/** The server has failed on the way, or says too little: it may be done, whatever the `answer` has against it. */
export class MayBeDone {
  constructor(readonly answer: Verdict = {}) {}
}

/** Nobody knows whether it was carried out: the customer looks before he tries again. */
export type Doubt = MayBeDone | typeof ERRORE_CONNESSIONE;

export const isInDoubt = (refusal: unknown): refusal is Doubt =>
  refusal === ERRORE_CONNESSIONE || refusal instanceof MayBeDone;

/** A no, whatever the status that it comes with. */
const isNo = (answer: Verdict | null | undefined): boolean =>
  isWrongCredential(answer) || answer?.codiceErrore === REFUSED_ELSEWHERE;

/**
 * What the failure of a call means that was to carry out an order or a change: the body that refuses it, or says that
 * there is no answer yet, or a doubt.
 */
export function whyNotDone({ status, error }: HttpErrorResponse): unknown {
  const answer = (typeof error === 'object' && error ? error : {}) as Verdict;
  if (isWaiting(answer) || isNo(answer) || (status >= 400 && status < 500)) return error;
  return status >= 500 ? new MayBeDone(answer) : ERRORE_CONNESSIONE;
}

/** Makes a call. With the context that it is given, only its caller tells the customer what has become of it. */
export type Call<T> = (context: HttpContext) => Promise<T>;

/** For the newer services, which say in `stato` what has become of it: only "OK" resolves. */
export async function whenDone<T extends Verdict>(call: Call<T>): Promise<T> {
  const answer: T | null = await call(withoutErrorPopup()).catch((failure: HttpErrorResponse) => {
    throw whyNotDone(failure);
  });
  if (answer?.stato === 'OK') return answer;
  if (answer?.stato || isNo(answer) || answer?.[LEGACY_ERROR]) throw answer;
  throw answer?.codiceErrore ? new MayBeDone(answer) : ERRORE_CONNESSIONE;
}

/** For the older services, which say what speaks against it: any other answer of theirs is a yes. */
export async function carriedOut(call: Call<unknown>): Promise<{ readonly stato: 'OK' }> {
  const answer = (await call(withoutErrorPopup()).catch(bareText)) as Verdict | string | null | undefined;
  if (typeof answer === 'string') {
    // An HTML page comes from a gateway, and confirms nothing.
    if (/^\s*</.test(answer)) throw ERRORE_CONNESSIONE;
  } else if (isNo(answer) || answer?.[LEGACY_ERROR] || (answer?.stato ?? 'OK') !== 'OK') {
    throw answer;
  } else if (/[^0]/.test(answer?.codiceErrore ?? '') && !answer?.stato) {
    // A reason alone does not say that nothing was done; zeros are none.
    throw new MayBeDone(answer!);
  }
  return { stato: 'OK' };
}

/** Some services answer with a text instead of JSON, which Angular takes for a failure. */
function bareText(failure: HttpErrorResponse): string {
  const { text } = (failure.error ?? {}) as { readonly text?: unknown };
  if (Math.floor(failure.status / 100) !== 2 || typeof text !== 'string') throw whyNotDone(failure);
  return text;
}

/** What the service itself has said of it. */
export const answerOf = (refusal: unknown): object => {
  const answer = refusal instanceof MayBeDone ? refusal.answer : refusal;
  return typeof answer === 'object' && answer ? answer : {};
};

/** What the customer does now. `whenUnknown` says it where no money moves. Text keys. */
export const adviceAfter = (doubt: Doubt, whenUnknown?: string): string =>
  whenUnknown ??
  (doubt === ERRORE_CONNESSIONE ? 'generic.connessionePersaInAutorizzazione' : `errore.${MAY_BE_DONE}`);

/** The same in words, and beside it the bank's reason where it has one. */
export function explainDoubt(doubt: Doubt, translate: TranslateService, whenUnknown?: string): string {
  const advice: string = translate.instant(adviceAfter(doubt, whenUnknown), { asWritten: true });
  const reason = buildErrorMessage(answerOf(doubt), translate);
  return saysNothing(reason, translate) ? advice : `${advice}\n${reason}`;
}
