import { Injectable, inject } from '@angular/core';
import { APP_CONSTS, EndpointConfig } from '../app-consts';
import { addressesOf } from './is-own-origin';

/** The server environment in use. It starts with the build's own; some accounts switch it at login. */
@Injectable({ providedIn: 'root' })
export class Endpoint {
  private readonly env = inject(APP_CONSTS).ENV;
  private id = this.env.START_ENDPOINT;

  getCurrentEndpointId(): string {
    return this.id;
  }

  /** The entry itself: the login writes the addresses of its flow into it, for every later reader. */
  getCurrentEndpoint(): EndpointConfig {
    return this.env.ENDPOINTS[this.id]!;
  }

  /** False when there is no such environment; the current one then stays. */
  selectCurrentEndpoint(id: string): boolean {
    const endpoint = this.env.ENDPOINTS[id];
    if (!endpoint) {
      console.error(`Endpoint with index ${id} doesn't exist or is null!`);
      return false;
    }
    this.id = id;
    console.info('Endpoint selected', ...new Set(addressesOf(endpoint)));
    return true;
  }

  /** What stands before every path that starts with "/api/". */
  getEndpointUrl(): string {
    return new URL(this.getCurrentEndpoint().url, document.baseURI).href;
  }
}
