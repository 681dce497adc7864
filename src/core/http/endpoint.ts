import { Injectable, inject } from '@angular/core';
import { APP_CONSTS, EndpointConfig } from '../app-consts';
import { addressesOf } from './is-own-origin';

/** The server environment in use. It starts with the build's own; some accounts switch it at login. */
@Injectable({ providedIn: 'root' })
export class Endpoint {
  private readonly env = inject(APP_CONSTS).ENV;
  /** The build's environments, each with the addresses of its last login: they hold for the run of the app. */
  private readonly endpoints: Record<string, EndpointConfig> = { ...this.env.ENDPOINTS };
  private id = this.env.START_ENDPOINT;

  getCurrentEndpointId(): string {
    return this.id;
  }

  getCurrentEndpoint(): EndpointConfig {
    return this.endpoints[this.id]!;
  }

  /** The build's own environment, whichever is in use. */
  getStartEndpoint(): EndpointConfig {
    return this.endpoints[this.env.START_ENDPOINT]!;
  }

  /** For a login: from here on all requests to the current environment go to the hosts of its flow. */
  useFlow(flow: 'OAMMS' | 'ROPC'): EndpointConfig {
    const endpoint = this.getCurrentEndpoint();
    const { default_base_url, url, translationUrl } = endpoint[flow];
    return (this.endpoints[this.id] = { ...endpoint, default_base_url, url, translationUrl });
  }

  /** False when there is no such environment; the current one then stays. */
  selectCurrentEndpoint(id: string): boolean {
    const endpoint = this.endpoints[id];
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
