import {
  HttpBackend,
  HttpClient,
  HttpInterceptorFn,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { EnvironmentProviders, InjectionToken, inject, makeEnvironmentProviders } from '@angular/core';
import { isDemoMode } from '../utility/utility';
import { DeviceHttpBackend } from './device-http-backend';
import {
  httpBaseUrlInterceptor,
  httpDefaultParamsInterceptor,
  httpUrlReplacer,
} from './request-interceptors';

/** A client for the calls that must bypass the chain. */
export const PLAIN_HTTP = new InjectionToken<HttpClient>('PLAIN_HTTP', {
  providedIn: 'root',
  factory: () => new HttpClient(inject(HttpBackend)),
});

/**
 * The app's HTTP client. A request passes the hooks in their order, an answer in the reverse one: the later ones
 * see the final address, and have dealt with a failure before the first one tells the user.
 * Another `HttpBackend` provided after this one takes the place of the network.
 */
export function provideKastrelHttp(...hooks: HttpInterceptorFn[]): EnvironmentProviders {
  // The demo back end knows the paths as the services write them.
  const addressing = isDemoMode()
    ? []
    : [httpUrlReplacer, httpBaseUrlInterceptor, httpDefaultParamsInterceptor];
  return makeEnvironmentProviders([
    provideHttpClient(withInterceptors([...addressing, ...hooks])),
    { provide: HttpBackend, useExisting: DeviceHttpBackend },
  ]);
}
