import { Injectable, inject } from '@angular/core';
import { AppInformation } from '@/device/app-information';
import { APP_CONSTS } from '../app-consts';
import { RootContext } from '../root-context';

/** Version of the app, as the login screen shows it. */
@Injectable({ providedIn: 'root' })
export class AppInfo {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly information = inject(AppInformation);
  private readonly rootContext = inject(RootContext);

  /** Undefined if the platform doesn't tell. */
  getVersion(): Promise<string | undefined> {
    return this.information.version();
  }

  async getVersionString(buildNumber: string): Promise<string> {
    return `${(await this.getVersion()) || 'N/A'} Rel. ${buildNumber}`;
  }

  /** The name with which the app identifies itself to the server ends with the build number. */
  async setAppVersion(): Promise<void> {
    const caller = this.env.DEFAULT_CONTEXT_VALUES?.['idApplicazioneChiamante'];
    if (caller) {
      const version = await this.getVersionString(caller.slice(caller.lastIndexOf('=') + 1));
      this.rootContext.appVersion.set(`${version} - ${this.env.identificativoAmbiente ?? 'N/A'}`);
    }
  }
}
