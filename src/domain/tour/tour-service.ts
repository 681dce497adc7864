import { Injectable, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { TOUR_SETTINGS } from './tour-settings';
import { ModalService } from '@/kit/overlays/modal-service';
import { SplashscreenService } from '@/kit/overlays/splashscreen-service';

const SEEN = 'prelogin-tour-visualizzato';

/** The tour of the app. Opens by itself before the first login, and later from the menu. */
@Injectable({ providedIn: 'root' })
export class TourService {
  private readonly settings = preloginSettings(TOUR_SETTINGS);
  private readonly shared = inject(GlobalServices).prelogin;
  private readonly storage = inject(StorageService);
  private readonly splash = inject(SplashscreenService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly rootContext = inject(RootContext);

  /** Resolves when the tour has closed, or at once if there is none or the customer has seen it. */
  async firstTour(): Promise<void> {
    if (this.settings().tourPrelogin.length && (await this.storage.getItem(SEEN)) !== true) {
      await this.splash.over;
      await this.tour();
    }
  }

  async tour(): Promise<void> {
    const [finished] = await Promise.all([
      this.modals.show<true>(() => import('./tour').then((m) => m.Tour)),
      this.storage.setItem(SEEN, true).catch(() => undefined),
    ]);
    if (finished) {
      const login = this.shared().mostraPrelogin ? 'app.auth.prelogin' : 'app.auth.login';
      await this.navigation.navigateTo(this.rootContext.loggedIn() ? 'logged.home' : login);
    }
  }
}
