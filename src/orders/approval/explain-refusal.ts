import { TranslateService } from '@ngx-translate/core';
import { explainDoubt, isInDoubt } from '@/core/session/carried-out';
import { buildErrorMessage, isWordless, saysNothing } from '@/core/utility/utility';
import { EsitoAutorizzazione } from './authorisation';

/** Joins a refusal with the advice for a try whose outcome is unknown. All are texts or text keys. */
export function withAdvice(refusal: string, doubt: string, translate: TranslateService): string {
  if (!refusal || !doubt) return refusal || doubt;
  const words = (text: string): string => translate.instant(text, { asWritten: true });
  const [reason, advice] = [words(refusal), words(doubt)];
  return reason.includes(advice) ? reason : `${reason}\n${advice}`;
}

/** Why a try to approve an operation failed, or that its outcome is unknown. Text or text key. */
export function explainRefusal(failure: unknown, translate: TranslateService, whenUnknown?: string): string {
  if (isInDoubt(failure)) return explainDoubt(failure, translate, whenUnknown);
  const refusal = failure as EsitoAutorizzazione<never> | string | null;
  const isWrong = typeof refusal === 'object' && refusal?.stato === 'CREDENZIALE_ERRATA';
  const message = buildErrorMessage(refusal, translate);
  if (isWrong && (!refusal.codiceErrore || saysNothing(message, translate))) {
    return 'auth.erroriDispo.credenzialeErrata';
  }
  // "Errore" alone tells the customer nothing.
  return isWordless(message, translate) ? 'generic.operazioneRifiutata' : message;
}
