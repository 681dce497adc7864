import { DestroyRef, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { NotifyService } from '@/kit/overlays/notify-service';

/**
 * For screens that are useless without a certain account or card: the returned function tells the customer why, and
 * leads him home. Called while the screen is created.
 */
export function exitToHome(): (text: string, title?: string) => Promise<void> {
  const [life, navigation, notify] = [inject(DestroyRef), inject(Navigation), inject(NotifyService)];
  return async (text, title) => {
    // The customer has left the screen already.
    if (life.destroyed) return;
    await notify.showAlertErrore(title, text);
    await navigation.navigateTo('logged.home');
  };
}
