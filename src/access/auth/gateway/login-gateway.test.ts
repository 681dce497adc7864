import { TestBed } from '@angular/core/testing';
import { LoginGateway } from './login-gateway';
import { answer, provideTestBank } from './test-bank';

it.each<[status: number, body: object | string, counts: boolean]>([
  [200, { esito: 'KO' }, true],
  [500, { esito: 'KO' }, false],
  [503, { esito: 'KO', codiceErrore: 'SERVIZIO_SOSPESO' }, false],
  [502, '<html>', false],
  [500, { esito: 'KO', codiceFallimento: 'SECURECALL06' }, true],
  [401, { data: { esito: 'KO', bloccoAlProssimoErrore: true } }, true],
  [401, { esito: 'KO', codiceErrore: 'A_CREDENZIALE_ERRATA' }, true],
  [500, { esito: 'WAIT' }, true],
])('counts status %i with %o as a response to the credential: %s', async (status, body, counts) => {
  TestBed.configureTestingModule({ providers: provideTestBank() });
  vi.spyOn(console, 'error').mockReturnValue();
  const result = TestBed.inject(LoginGateway)
    .validate('SC', {})
    .then(
      () => true,
      () => false,
    );
  await answer('/validateSC', { status, body });
  expect(await result).toBe(counts);
});
