import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import {
  buildErrorMessage,
  getDeviceId,
  isEmptyStr,
  maskData,
  omitNullValue,
  shadeColor,
  toBooleanSafe,
} from './utility';

describe('buildErrorMessage', () => {
  let translate: TranslateService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    translate = TestBed.inject(TranslateService);
    translate.setTranslation('it', {
      GENERIC: { ERROR: 'Errore' },
      HBWS_ERRORS: { '502': { '1': 'Conto non abilitato' }, '7': 'Servizio chiuso' },
      auth: {
        form: { credenzialiErrate: 'Username e/o password errati', utenteBloccato: 'Utente bloccato' },
      },
      errore: { SALDO: 'Saldo insufficiente' },
    });
    translate.use('it');
  });

  const legacy = (error: object) => ({ 'kastrel.hb.ws.hbWsError': error });
  const login = { oicErrorCode: 'IDAAS-21029', message: 'Wrong Password' };

  it.each<[string, unknown, string]>([
    ['a code with its text', { codiceErrore: 'SALDO' }, 'Saldo insufficiente'],
    ['a code without a text', { codiceErrore: 'X1' }, 'generic.operazioneRifiutata'],
    ['a legacy code', legacy({ code: 7, msg: 'chiuso' }), 'Servizio chiuso'],
    ['a legacy code and its anomaly', legacy({ code: 502, anomalia: { code: 1 } }), 'Conto non abilitato'],
    ['a legacy code whose key is a group of texts', legacy({ code: 502, msg: 'Riprova' }), 'Riprova'],
    ['an anomaly in words', legacy({ code: 9, msg: 'a', anomalia: { code: 2, msg: 'b' } }), 'b'],
    ['an unknown legacy code', legacy({ code: 9 }), 'generic.operazioneRifiutata'],
    ['a legacy error without a code', legacy({ msg: 'Riprova' }), 'Riprova'],
    ['an empty legacy error', legacy({}), 'Errore'],
    ['a wrong password', login, 'Username e/o password errati'],
    ['a blocked user', { ...login, error_description: 'Utenza Bloccata' }, 'Utente bloccato'],
    ['another refusal of the login', { ...login, oicErrorCode: 'IDAAS-1' }, 'Errore'],
    ['a text', 'Wrong Password', 'Username e/o password errati'],
    ['a text key', 'SMARTOTP.CREDENZIALE_ERRATA', 'SMARTOTP.CREDENZIALE_ERRATA'],
    ['the HTML page of a gateway', '<html><body>502 Bad Gateway</body></html>', 'Errore'],
    ['a response that was cut off', '{"esito": "O', 'Errore'],
    ['an empty text', '', 'Errore'],
    ['null', null, 'Errore'],
    ['an exception', new TypeError('x is not a function'), 'Errore'],
  ])('explains %s, alone or as the body of a response', (_, failure, text) => {
    expect(buildErrorMessage(failure, translate)).toBe(text);
    expect(buildErrorMessage(new HttpErrorResponse({ error: failure, status: 500 }), translate)).toBe(text);
  });
});

it('counts everything as empty but a text that is not blank', () => {
  expect(['a', ' ', '', 0, {}, null].map(isEmptyStr)).toEqual([false, true, true, true, true, true]);
});

it('reads only true, "true" and "S" as a flag that is set', () => {
  expect([true, 'true', 'S', 's', 'N', '1', 1, null].map(toBooleanSafe)).toEqual([
    ...[true, true, true],
    ...[false, false, false, false, false],
  ]);
});

it('returns the identifier of the phone, or a new one in a browser', async () => {
  const phone = (uuid?: string) => ({ version: async () => undefined, device: async () => ({ uuid }) });
  expect(await getDeviceId(phone('ab-12'))).toBe('ab-12');
  const made = await Promise.all([getDeviceId(phone()), getDeviceId(phone())]);
  expect(made[0]).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(made[0]).not.toBe(made[1]);
});

it('omitNullValue removes null, but no other empty value', () => {
  expect(omitNullValue({ a: null, b: '', c: 0, d: false })).toEqual({ b: '', c: 0, d: false });
});

it.each([
  ['ab', 'ab'],
  ['abc', 'a*c'],
  ['abcde', 'ab*de'],
  ['abcdef', 'ab**ef'],
  ['abcdefgh', 'abc**fgh'],
])('masks %s as %s', (text, masked) => expect(maskData(text)).toBe(masked));

it.each([
  ['#ff0000', 10, '#ff1a1a'],
  ['#0A80ff', -20, '#004dcc'],
])('shades %s by %i percent to %s', (color, percent, shaded) => {
  expect(shadeColor(color, percent)).toBe(shaded);
});
