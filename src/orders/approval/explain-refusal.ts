import { TranslateService } from '@ngx-translate/core';
import { explainDoubt, isInDoubt } from '@/core/session/carried-out';
import { buildErrorMessage, isWordless } from '@/core/utility/utility';
import { EsitoAutorizzazione } from './authorisation';

/** Why an operation was not approved, as a text or its key. */
export function explainRefusal(failure: unknown, translate: TranslateService, whenUnknown?: string): string {
  if (isInDoubt(failure)) return explainDoubt(failure, translate, whenUnknown);
  const refusal = failure as EsitoAutorizzazione<never> | string | null;
  const isWrong = typeof refusal === 'object' && refusal?.stato === 'CREDENZIALE_ERRATA';
  if (isWrong && !refusal.codiceErrore) {
    return 'auth.erroriDispo.credenzialeErrata';
  }
  const message = buildErrorMessage(refusal, translate);
  // "Errore" alone tells the customer nothing.
  return isWordless(message, translate) ? 'generic.operazioneRifiutata' : message;
}
