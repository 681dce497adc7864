import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { Platform } from '@/device/platform';
import { Navigation } from '@/core/navigation/navigation';
import { NotifyService } from '@/kit/overlays/notify-service';
import { RootContext } from '@/core/root-context';

/** What the phone's back button does when no menu, modal or popup has taken the press. */
@Injectable({ providedIn: 'root' })
export class BackButtonAction {
  private readonly location = inject(Location);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);
  private readonly rootContext = inject(RootContext);

  async run(): Promise<void> {
    if (this.rootContext.barcodeScannerActive()) {
      // This press only closes the barcode scanner.
      this.rootContext.barcodeScannerActive.set(false);
      return;
    }
    const state: string | undefined = this.navigation.currentState();
    if (state === 'logged.home') {
      const isSure = await this.notify.ask(
        'GENERIC.EXIT_POPUP.LOGOUT',
        'GENERIC.EXIT_POPUP.ARE_U_SURE',
        'GENERIC.OK',
        'GENERIC.CANCEL',
      );
      if (isSure) {
        await this.leave();
      }
    } else if (state === 'app.auth.login' || state === 'app.auth.prelogin') {
      await this.leave();
    } else {
      this.location.back();
    }
  }

  private leave(): Promise<void> {
    this.rootContext.emit('auth:user-logged-out');
    return this.platform.exit();
  }
}
