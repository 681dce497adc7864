import { Provider, inject } from '@angular/core';
import { NO_TEXTS_NOTICE } from '@/core/texts/text-source';
import { ModalService } from './modal-service';

/** Without any text the app is of no use: the notice stays until there are some. */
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
