import { TranslateService } from '@ngx-translate/core';
import { isWrongCredential } from '@/core/session/is-wrong-credential';
import { buildErrorMessage, saysNothing } from '@/core/utility/utility';
import { explainRefusal } from '@/orders/approval/explain-refusal';

/** What the customer reads. A failure that has no words of its own is one of the login at least. */
export function explainFailure(failure: unknown, translate: TranslateService): string {
  const explain = isWrongCredential(failure) ? explainRefusal : buildErrorMessage;
  const message = explain(failure, translate);
  return saysNothing(message, translate) ? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE' : message;
}
