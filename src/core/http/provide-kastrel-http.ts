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

/** HTTP client for requests that must bypass the interceptors. */
export const PLAIN_HTTP = new InjectionToken<HttpClient>('PLAIN_HTTP', {
  providedIn: 'root',
  factory: () => new HttpClient(inject(HttpBackend)),
});

/**
 * The app's HTTP client. Requests pass the hooks in order, responses in reverse order: later hooks handle a failure
 * before the first hook reports it to the customer.
 * Provide another `HttpBackend` after this one to replace the network.
 */
export function provideKastrelHttp(...hooks: HttpInterceptorFn[]): EnvironmentProviders {
  // The demo back end expects the services' own paths, with their placeholders.
  const addressing = isDemoMode()
    ? []
    : [httpUrlReplacer, httpBaseUrlInterceptor, httpDefaultParamsInterceptor];
  return makeEnvironmentProviders([
    provideHttpClient(withInterceptors([...addressing, ...hooks])),
    { provide: HttpBackend, useExisting: DeviceHttpBackend },
  ]);
}
