import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { Context } from './context';
import { Endpoint } from './endpoint';
import { isOwnOrigin } from './is-own-origin';

/** Fills the placeholders in requests to the bank. */
export const httpUrlReplacer: HttpInterceptorFn = (request, next) => {
  if (!request.url.startsWith('/api/') && !isOwnOrigin(request.url, inject(Endpoint).getCurrentEndpoint())) {
    return next(request);
  }
  const url = inject(Context).fill(request.url);
  const missing = /\{[\w.]+\}/.exec(url);
  if (missing) {
    console.warn(`No value for ${missing[0]} of a request path`);
  }
  return next(request.clone({ url }));
};

/** Sends REST paths to the current environment. */
export const httpBaseUrlInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    request.url.startsWith('/api/')
      ? request.clone({ url: inject(Endpoint).getEndpointUrl() + request.url })
      : request,
  );

/** Adds the default parameters, and the time, so that no cache answers the request. */
export const httpDefaultParamsInterceptor: HttpInterceptorFn = (request, next) => {
  const endpoint = inject(Endpoint).getCurrentEndpoint();
  const isApiCall =
    /\/(api|hubautenticazione)\//.test(request.url) &&
    !request.url.includes(endpoint.translationUrl) &&
    isOwnOrigin(request.url, endpoint);
  return next(
    isApiCall
      ? request.clone({ setParams: { ...inject(Context).getDefaultParams(), tsop: `${Date.now()}` } })
      : request,
  );
};
