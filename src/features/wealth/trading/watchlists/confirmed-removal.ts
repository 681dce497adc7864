import { inject } from '@angular/core';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';

/**
 * Returns a function that removes something after the customer has confirmed it, and resolves with true if it was
 * removed. Call it while the component is created.
 */
export function confirmedRemoval(): (question: string, remove: () => Promise<unknown>) => Promise<boolean> {
  const loading = inject(LoadingService);
  const notify = inject(NotifyService);
  return async (question, remove) =>
    (await notify.ask('ALERT.WARNING_TITLE', question, 'GENERIC.DELETE', 'GENERIC.CANCEL')) &&
    loading.succeeds(remove);
}
