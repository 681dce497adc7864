import { TranslateService } from '@ngx-translate/core';
import { buildErrorMessage } from '@/core/utility/utility';
import { explainRefusal } from '@/orders/approval/explain-refusal';
import { isWrongCredential } from '@/orders/authenticator/is-wrong-credential';

/** What the customer reads. A failure that has no words of its own is one of the login at least. */
export function explainFailure(failure: unknown, translate: TranslateService): string {
  const explain = isWrongCredential(failure) ? explainRefusal : buildErrorMessage;
  const message = explain(failure, translate);
  const saysNothing = ['GENERIC.ERROR', 'generic.operazioneRifiutata'].some(
    (key) => message === translate.instant(key),
  );
  return saysNothing ? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE' : message;
}
