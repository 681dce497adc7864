import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { catchError, throwError } from 'rxjs';
import { changeFailure } from '@/core/http/failure';

/** Wrong credentials given while expired ones are replaced do not end the session, as a 401 would. */
export const securityInterceptor: HttpInterceptorFn = (request, next) =>
  next(request).pipe(
    catchError((failure: HttpErrorResponse) => {
      const isRefusal = failure.status === 401 && request.url.includes('/sicurezza/credenziali_da_cambiare');
      return throwError(() => (isRefusal ? changeFailure(failure, { status: 400 }) : failure));
    }),
  );
