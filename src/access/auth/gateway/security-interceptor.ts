import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { catchError, throwError } from 'rxjs';
import { changeFailure } from '@/core/http/failure';
import { ServerError } from '@/core/http/server-error';

/**
 * Wrong credentials given while expired ones are replaced do not end the session, as a 401 would. A token that has
 * expired does.
 */
export const securityInterceptor: HttpInterceptorFn = (request, next) =>
  next(request).pipe(
    catchError((failure: HttpErrorResponse) => {
      const isChange = request.url.includes('/sicurezza/credenziali_da_cambiare');
      const { error, error_description: reason } = (failure.error ?? {}) as ServerError;
      if (failure.status !== 401 || !isChange) return throwError(() => failure);
      // The login's word for a wrong old password.
      if (error === 'invalid_grant' && reason?.includes('Wrong Password')) {
        const refusal = { codiceErrore: 'A_CREDENZIALE_ERRATA' } satisfies ServerError;
        return throwError(() => changeFailure(failure, { status: 400, error: refusal }));
      }
      return throwError(() =>
        error === 'invalid_grant' ? failure : changeFailure(failure, { status: 400 }),
      );
    }),
  );
