import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { catchError, throwError } from 'rxjs';
import { changeFailure } from '@/core/http/failure';
import { ServerError } from '@/core/http/server-error';

/**
 * Status 401 would end the session. In a forced change of credentials, it can also mean that the server refuses the
 * change: then the status becomes 400. An expired token still ends the session.
 */
export const securityInterceptor: HttpInterceptorFn = (request, next) =>
  next(request).pipe(
    catchError((failure: HttpErrorResponse) => {
      const isChange = request.url.includes('/sicurezza/credenziali_da_cambiare');
      const { error, error_description: reason } = (failure.error ?? {}) as ServerError;
      if (failure.status !== 401 || !isChange) return throwError(() => failure);
      // This is how the login reports a wrong old password.
      if (error === 'invalid_grant' && reason?.includes('Wrong Password')) {
        const refusal = { codiceErrore: 'A_CREDENZIALE_ERRATA' } satisfies ServerError;
        return throwError(() => changeFailure(failure, { status: 400, error: refusal }));
      }
      return throwError(() =>
        error === 'invalid_grant' ? failure : changeFailure(failure, { status: 400 }),
      );
    }),
  );
