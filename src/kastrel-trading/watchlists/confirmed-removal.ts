import { inject } from '@angular/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';

/**
 * Removes what the customer has said yes to, and tells whether it is gone; the popup of a failed call has said why it is
 * not. Made while the component is created.
 */
export function confirmedRemoval(): (question: string, remove: () => Promise<unknown>) => Promise<boolean> {
  const loading = inject(LoadingService);
  const notify = inject(NotifyService);
  return async (question, remove) => {
    if (!(await notify.ask('ALERT.WARNING_TITLE', question, 'GENERIC.DELETE', 'GENERIC.CANCEL')))
      return false;
    return loading.during(remove).then(
      () => true,
      () => false,
    );
  };
}
