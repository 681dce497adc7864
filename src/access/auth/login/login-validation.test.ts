/*
 * Checks for each kind of token which gateway address the code is sent to and which header carries
 * it. A row gives the scheme, the code of the step, the path, the header and the expected
 * `PRODUTTORE`, which is null where no such header is sent: the maker goes out only for the
 * customer's own token.
 */
import { TestBed } from '@angular/core/testing';
import { answer, provideTestBank } from '../gateway/test-bank';
import { LoginValidation } from './login-validation';

it.each([
  ['a code that the gateway names', undefined, 'OTP', '/gw-rest-ng/validate', 'otp', null],
  [
    "a code from the customer's own token",
    'S46',
    'PIN_UTENTE',
    '/gw-rest-ng/validatePSD2',
    'tokencode',
    'VASCO',
  ],
  ['a token with a PIN', undefined, 'OTP_PIN', '/gw-rest-ng/validate', 'otp', null],
  ['the RSA token', 'S44', 'OTP_PIN', '/gw-rest-ng/validatePSD2', 'tokencode', null],
])('has the gateway check %s', async (_, SCHEMAAUTENTICAZIONE, codice, path, header, maker) => {
  TestBed.configureTestingModule({ providers: provideTestBank() });
  const step = { codice, info: { SCHEMAAUTENTICAZIONE }, gateway: { produttore: 'VASCO' } };
  const result = TestBed.inject(LoginValidation).validate(step, { otp: '123456' });
  const { url, headers } = await answer('/validate', { body: { esito: 'OK' } });
  expect([new URL(url).pathname, headers.get(header), headers.get('PRODUTTORE')]).toEqual([
    path,
    '123456',
    maker,
  ]);
  expect(await result).toEqual({ esito: 'OK' });
});
