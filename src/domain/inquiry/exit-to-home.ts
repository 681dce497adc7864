import { DestroyRef, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { NotifyService } from '@/kit/overlays/notify-service';

/**
 * For screens that need a certain account or card. Returns a function that tells the customer why they can't go on,
 * then opens the home page. Call `exitToHome` while the screen is created.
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
