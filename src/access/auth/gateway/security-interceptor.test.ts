import { HttpClient, HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { securityInterceptor } from './security-interceptor';

it.each([
  ['/api/sicurezza/credenziali_da_cambiare/password', 401, 400],
  ['/api/sicurezza/credenziali_da_cambiare/password', 403, 403],
  ['/api/rapporti', 401, 401],
])('a call of %s refused with %i reaches the session handling as %i', (address, status, seen) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([securityInterceptor])), provideHttpClientTesting()],
  });
  let failure: HttpErrorResponse | undefined;
  TestBed.inject(HttpClient)
    .get(address)
    .subscribe({ error: (error: HttpErrorResponse) => (failure = error) });
  const body = { codiceErrore: 'NO' };
  TestBed.inject(HttpTestingController).expectOne(address).flush(body, { status, statusText: 'Refused' });
  expect(failure).toMatchObject({ status: seen, error: body });
});
