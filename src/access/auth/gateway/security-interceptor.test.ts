import { HttpClient, HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { securityInterceptor } from './security-interceptor';

const CHANGE = '/api/sicurezza/credenziali_da_cambiare/password';

it.each([
  [CHANGE, 401, { codiceErrore: 'NO' }, 400],
  [CHANGE, 401, { error: 'invalid_grant' }, 401],
  [
    CHANGE,
    401,
    { error: 'invalid_grant', error_description: 'Wrong Password' },
    400,
    { codiceErrore: 'A_CREDENZIALE_ERRATA' },
  ],
  [CHANGE, 403, { codiceErrore: 'NO' }, 403],
  ['/api/rapporti', 401, { codiceErrore: 'NO' }, 401],
])(
  'a request to %s that is refused with %i and %o reaches the session handling as %i',
  (address, status, body, seen, told: object = body) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([securityInterceptor])), provideHttpClientTesting()],
    });
    let failure: HttpErrorResponse | undefined;
    TestBed.inject(HttpClient)
      .get(address)
      .subscribe({ error: (error: HttpErrorResponse) => (failure = error) });
    TestBed.inject(HttpTestingController).expectOne(address).flush(body, { status, statusText: 'Refused' });
    expect(failure).toMatchObject({ status: seen, error: told });
  },
);
