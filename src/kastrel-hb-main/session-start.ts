import { Injectable, Injector, inject } from '@angular/core';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { ParameterMap } from '../kastrel-core/session/parameters';
import { LS_KEYS } from '../kastrel-core/storage/consts';
import { StorageService } from '../kastrel-core/storage/storage-service';

/** What follows from the bank's parameters as soon as a session has them, whatever its first screen. */
@Injectable({ providedIn: 'root' })
export class SessionStart {
  private readonly global = inject(GlobalServices);
  private readonly injector = inject(Injector);
  private readonly storage = inject(StorageService);

  async run(parameters: ParameterMap): Promise<void> {
    await Promise.all([this.watchSession(parameters), this.keepPrivacyPages()]);
  }

  private async watchSession(parameters: ParameterMap): Promise<void> {
    if (this.global.abilitaSessionTimeout()) {
      const { SessionTimeoutService } = await import('../kastrel-auth/session/session-timeout-service');
      this.injector.get(SessionTimeoutService).avviaTimerPostLogin(parameters);
    }
  }

  /** Who is remembered on this device finds the bank's pages on privacy before the login too. */
  private async keepPrivacyPages(): Promise<void> {
    const { privacyTrasparenza } = this.global.postlogin();
    if (await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
      await this.storage.setItem('privacy-trasparenza', privacyTrasparenza);
    }
  }
}
