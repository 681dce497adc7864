import { HttpErrorResponse, HttpInterceptorFn, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { tap } from 'rxjs';
import { SECRET_END } from '@/core/http/call-marks';
import { ErrorHandler } from './error-handler';
import { WarningService } from './warning-service';

/** Tells the user about failures and warnings; the caller gets either as it came. */
export const httpErrorHandlerInterceptor: HttpInterceptorFn = (request, next) => {
  // Both services show texts, which come through this very chain: they wait until there is something to say.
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

/** Long numbers are codes of users, accounts and tokens; longer parts with a digit in them, those of a session. */
function withoutCodes({ context, url }: HttpRequest<unknown>): string {
  const { origin, pathname } = new URL(url, location.href);
  const named = context.get(SECRET_END) ? pathname.replace(/[^/]*$/, '…') : pathname;
  return origin + named.replace(/(?=[^/]*\d)[^/]{16,}/g, '…').replace(/\d{5,}/g, '…');
}

/** A popup that cannot be shown changes nothing for the caller. */
function tell(show: () => Promise<void>): void {
  show().catch((error: unknown) => console.error(error));
}
