import { Injectable, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { ModalService } from '@/kit/overlays/modal-service';

export interface RestErrorSettings {
  /** A text or its key, shown in place of the usual description. */
  readonly customErrorDescription?: string;
  /** Where closing leads instead of to the home page. */
  readonly returnTo?: StateName;
  /** Called on closing, in place of any navigation. */
  readonly hideCallback?: () => void;
}

/** The full-screen notice of a connection that fails; closing it leads back home. */
@Injectable({ providedIn: 'root' })
export class RestErrorModal {
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);

  private settings: RestErrorSettings = {};
  private isOpen = false;

  /** Without settings, those of the call before stay in force. While the notice is open, nothing happens. */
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
