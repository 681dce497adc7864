import {
  HttpContext,
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpInterceptorFn,
} from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { Observable, catchError, from, switchMap } from 'rxjs';
import { Platform } from '@/device/platform';
import { Endpoint } from '@/core/http/endpoint';
import { isOwnOrigin } from '@/core/http/is-own-origin';
import { Tokens } from './tokens';

const HAS_OWN_AUTHORIZATION = new HttpContextToken(() => false);

/**
 * For requests about tokens, such as login and logout. They have their own authorization, and a refusal doesn't end the
 * session.
 */
export const ownAuthorization = () => new HttpContext().set(HAS_OWN_AUTHORIZATION, true);

/** Identifies the app to the identity server. Only on iPhones: other web views don't allow setting this header. */
export const agentHeader = ({ modoFlussoLogin }: Tokens, { kind }: Platform): Record<string, string> =>
  modoFlussoLogin !== 'ROPC' && kind === 'ios' ? { 'User-Agent': 'OIC-Agent' } : {};

/** Adds the session's token to requests to the bank, and ends the session if a refusal shows that it has expired. */
export const httpAccessTokenInterceptor: HttpInterceptorFn = (request, next) => {
  const endpoint = inject(Endpoint).getCurrentEndpoint();
  if (!isOwnOrigin(request.url, endpoint)) {
    return next(request);
  }
  const tokens = inject(Tokens);
  const injector = inject(Injector);
  const headers = agentHeader(tokens, inject(Platform));
  // The hub and the smart OTP service use tokens of their own.
  const isForeign = [endpoint.hubBaseUrl, endpoint.smartOtpUrl, 'hubautenticazione'].some((part) =>
    request.url.includes(part),
  );
  if (isForeign || request.context.get(HAS_OWN_AUTHORIZATION)) {
    return next(request.clone({ setHeaders: headers }));
  }

  const { renewal, signal } = tokens;
  let { authorization } = tokens;
  const send = () => {
    authorization = tokens.authorization;
    if (authorization) {
      headers['Authorization'] = authorization;
    }
    return next(request.clone({ setHeaders: headers }));
  };
  const answer = renewal ? from(renewal.catch(() => undefined)).pipe(switchMap(send)) : send();
  return (authorization ? until(signal, answer, request.url) : answer).pipe(
    catchError(async (failure: HttpErrorResponse) => {
      const isLegacy = request.url.includes('hbws/seam/resource/rest/');
      if (failure.status !== 401 || signal.aborted || isLegacy) {
        throw failure;
      }
      const { RefusedRequest } = await import('./refused-request').catch(() => {
        throw failure;
      });
      throw await injector.get(RefusedRequest).judge(failure, authorization);
    }),
  );
};

/** Fails the request when the session ends, so that no response arrives afterwards. */
function until<T>(
  signal: AbortSignal,
  answer: Observable<HttpEvent<T>>,
  url: string,
): Observable<HttpEvent<T>> {
  return new Observable((subscriber) => {
    const end = () => subscriber.error(new HttpErrorResponse({ status: 401, url }));
    signal.addEventListener('abort', end);
    subscriber.add(() => signal.removeEventListener('abort', end));
    answer.subscribe(subscriber);
  });
}
