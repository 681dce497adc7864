import { HttpErrorResponse, HttpEvent, HttpInterceptorFn } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { Observable, catchError, from, switchMap, throwError } from 'rxjs';
import { changeFailure } from '@/core/http/failure';

/** The older services that need a logon of their own. The names of several begin with "carte". */
const BRIDGED = new RegExp(
  'hbws/seam/resource/rest/(carte|(trading2|situazionetitoli|informativa|ricaricacartaconto|' +
    'cartacontoautorizzazioni|cartacontomodificaemail|titoliscadenza|questionariomifid|cartacontoestrattoconto|' +
    'ricaricacarta|norvel2|depositirisparmio|p2pvix|cartacontostatoservizi)/)',
);

/** The older services refuse customers who aren't logged on there yet. Logs them on and repeats the refused request. */
export const ssoInterceptor: HttpInterceptorFn = (request, next) => {
  if (!BRIDGED.test(request.url)) return next(request);
  const injector = inject(Injector);
  return next(request).pipe(
    catchError((failure: HttpErrorResponse): Observable<HttpEvent<unknown>> => {
      if (failure.status !== 401) return throwError(() => failure);
      const service = import('./sso-service').catch(() => {
        throw changeFailure(failure, { status: 0, error: null });
      });
      return from(service).pipe(
        switchMap(({ SsoService }) => injector.get(SsoService).sendAgain(request, failure)),
      );
    }),
  );
};
