import { Provider, inject } from '@angular/core';
import { NO_TEXTS_NOTICE } from '@/core/texts/text-source';
import { ModalService } from './modal-service';

/** The app can't be used without texts, so this notice stays until some are loaded. */
export const noTextsNotice: Provider = {
  provide: NO_TEXTS_NOTICE,
  useFactory: () => {
    const modals = inject(ModalService);
    return () =>
      modals.show(
        () => import('./modal-message-service-unavailable').then((m) => m.ModalMessageServiceUnavailable),
        undefined,
        { backdropDismiss: false },
      );
  },
};
