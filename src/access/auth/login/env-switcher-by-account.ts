import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';

/** Test accounts log in to the environment that lists them, all other customers to the build's default one. */
@Injectable({ providedIn: 'root' })
export class EnvSwitcherByAccount {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly endpoint = inject(Endpoint);

  /** The last environment that lists the whole user code counts. */
  execute(username: string): void {
    const environment = Object.keys(this.env.SWITCH_ACCOUNTS).findLast((id) =>
      this.env.SWITCH_ACCOUNTS[id]!.some((code) => code.toUpperCase() === username.toUpperCase()),
    );
    for (const id of [this.env.START_ENDPOINT, environment]) {
      if (id && id !== this.endpoint.getCurrentEndpointId()) {
        this.endpoint.selectCurrentEndpoint(id);
      }
    }
  }
}
