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
      const isRefusal =
        failure.status === 401 &&
        request.url.includes('/sicurezza/credenziali_da_cambiare') &&
        (failure.error as ServerError | null)?.error !== 'invalid_grant';
      return throwError(() => (isRefusal ? changeFailure(failure, { status: 400 }) : failure));
    }),
  );
