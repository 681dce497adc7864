import { Injectable, inject } from '@angular/core';
import { SplashScreen } from '@/device/splash-screen';
import { APP_CONSTS } from '@/core/app-consts';
import { ModalService } from './modal-service';

/** Time until the system's splash screen disappears, if no motto replaces it. */
const SYSTEM_PICTURE_MS = 1000;

/** Covers the app while it starts: with the system's splash screen and, if the bank wants it, with its motto. */
@Injectable({ providedIn: 'root' })
export class SplashscreenService {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly systemPicture = inject(SplashScreen);
  private readonly modals = inject(ModalService);

  /** Settles once the motto has closed. Whatever else opens at the start waits for it. */
  over: Promise<unknown> = Promise.resolve();

  /** Called once, as the app starts. */
  start(): void {
    if (this.env['PRELOGIN.SPLASHSCREEN'] === 'MOTTO') {
      const motto = () => import('./splashscreen').then((m) => m.Splashscreen);
      this.over = this.modals
        .show(motto, undefined, { animated: false, backdropDismiss: false })
        .catch(() => this.systemPicture.hide());
    } else {
      setTimeout(() => void this.systemPicture.hide(), SYSTEM_PICTURE_MS);
    }
  }
}
