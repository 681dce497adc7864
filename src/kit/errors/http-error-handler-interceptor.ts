import { HttpErrorResponse, HttpInterceptorFn, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { tap } from 'rxjs';
import { SECRET_END } from '@/core/http/call-marks';
import { ErrorHandler } from './error-handler';
import { WarningService } from './warning-service';

/** Shows failures and warnings to the customer, and passes both on to the caller. */
export const httpErrorHandlerInterceptor: HttpInterceptorFn = (request, next) => {
  // Inject both services late: they load texts through this interceptor, which would be a circular dependency.
  const injector = inject(Injector);
  return next(request).pipe(
    tap({
      next: (event) => {
        if (event instanceof HttpResponse && request.url.includes('api/')) {
          const { warnings } = (event.body ?? {}) as { warnings?: readonly string[] };
          if (warnings?.length) {
            tell(async () => injector.get(WarningService).showWarnings(warnings));
          }
        }
      },
      error: (failure: HttpErrorResponse) => {
        console.error('HTTP error', failure.status, request.method, withoutCodes(request));
        tell(async () => injector.get(ErrorHandler).showHttpError(failure, request));
      },
    }),
  );
};

/** Address without its query, and without the parts that may identify a customer, an account, a token or a session. */
function withoutCodes({ context, url }: HttpRequest<unknown>): string {
  const { origin, pathname } = new URL(url, location.href);
  const named = context.get(SECRET_END) ? pathname.replace(/[^/]*$/, '…') : pathname;
  return origin + named.replace(/(?=[^/]*\d)[^/]{16,}/g, '…').replace(/\d{5,}/g, '…');
}

/** If the popup can't be shown, the caller still gets its response. */
function tell(show: () => Promise<void>): void {
  show().catch((error: unknown) => console.error(error));
}
