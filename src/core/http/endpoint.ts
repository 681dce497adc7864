import { Injectable, inject } from '@angular/core';
import { APP_CONSTS, EndpointConfig } from '../app-consts';
import { addressesOf } from './is-own-origin';

/** The current server environment: the build's own, unless a test account has switched it at login. */
@Injectable({ providedIn: 'root' })
export class Endpoint {
  private readonly env = inject(APP_CONSTS).ENV;
  /** The build's environments. After a login, an environment keeps the addresses of its latest login flow. */
  private readonly endpoints: Record<string, EndpointConfig> = { ...this.env.ENDPOINTS };
  private id = this.env.START_ENDPOINT;

  getCurrentEndpointId(): string {
    return this.id;
  }

  getCurrentEndpoint(): EndpointConfig {
    return this.endpoints[this.id]!;
  }

  /** The environment that the app starts with, even if a test account has switched to another one. */
  getStartEndpoint(): EndpointConfig {
    return this.endpoints[this.env.START_ENDPOINT]!;
  }

  /** Called at login: from now on, requests to the current environment use the addresses of this login flow. */
  useFlow(flow: 'OAMMS' | 'ROPC'): EndpointConfig {
    const endpoint = this.getCurrentEndpoint();
    const { default_base_url, url, translationUrl } = endpoint[flow];
    return (this.endpoints[this.id] = { ...endpoint, default_base_url, url, translationUrl });
  }

  /** Returns false, and changes nothing, if there is no such environment. */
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

  /** Prefix of every request path that starts with "/api/". */
  getEndpointUrl(): string {
    return new URL(this.getCurrentEndpoint().url, document.baseURI).href;
  }
}
