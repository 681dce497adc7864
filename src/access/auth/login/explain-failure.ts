import { TranslateService } from '@ngx-translate/core';
import { isWrongCredential } from '@/core/session/is-wrong-credential';
import { buildErrorMessage, saysNothing } from '@/core/utility/utility';
import { explainRefusal } from '@/orders/approval/explain-refusal';

/** The message for the customer. Failures without a text of their own get a general one about the login. */
export function explainFailure(failure: unknown, translate: TranslateService): string {
  const explain = isWrongCredential(failure) ? explainRefusal : buildErrorMessage;
  const message = explain(failure, translate);
  return saysNothing(message, translate) ? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE' : message;
}
