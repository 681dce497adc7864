import { TranslateService } from '@ngx-translate/core';
import { buildErrorMessage } from '../../kastrel-core/utility/utility';

/** What the customer reads. A failure that has no words of its own is one of the login at least. */
export function explainFailure(failure: unknown, translate: TranslateService): string {
  const message = buildErrorMessage(failure, translate);
  const saysNothing = ['GENERIC.ERROR', 'generic.operazioneRifiutata'].some(
    (key) => message === translate.instant(key),
  );
  return saysNothing ? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE' : message;
}
