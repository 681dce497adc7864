import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';

/** Sends the test accounts of another environment there; everybody else logs in to the build's own. */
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
