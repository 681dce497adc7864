import { DestroyRef, inject } from '@angular/core';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';

/**
 * For a screen that is of no use to a customer, who has no such account or card: he is told why, and goes home. Made
 * while the screen is created.
 */
export function wayHome(): (text: string) => Promise<void> {
  const [life, navigation, notify] = [inject(DestroyRef), inject(Navigation), inject(NotifyService)];
  return async (text) => {
    // Who has gone on meanwhile is not called back.
    if (life.destroyed) return;
    await notify.showAlertErrore(undefined, text);
    await navigation.navigateTo('logged.home');
  };
}
