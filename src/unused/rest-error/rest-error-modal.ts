import { Injectable, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { ModalService } from '@/kit/overlays/modal-service';

export interface RestErrorSettings {
  /** A text or text key that replaces the usual description. */
  readonly customErrorDescription?: string;
  /** Screen that opens on closing, instead of the home page. */
  readonly returnTo?: StateName;
  /** Called on closing, instead of opening a screen. */
  readonly hideCallback?: () => void;
}

/** Shows a full-screen notice about a failed connection. By default, closing it opens the home page. */
@Injectable({ providedIn: 'root' })
export class RestErrorModal {
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);

  private settings: RestErrorSettings = {};
  private isOpen = false;

  /** Without `settings`, those of the previous call apply. Does nothing while the notice is open. */
  async showModal(settings = this.settings): Promise<void> {
    if (this.isOpen) {
      return;
    }
    this.isOpen = true;
    this.settings = settings;
    try {
      const result = await this.modals.show(
        () => import('./rest-error-view').then((m) => m.RestErrorView),
        settings.customErrorDescription,
      );
      if (result === null) {
        return;
      }
    } finally {
      this.isOpen = false;
    }
    if (settings.hideCallback) {
      settings.hideCallback();
    } else {
      await this.navigation.navigateTo(settings.returnTo ?? 'logged.home');
    }
  }
}
