import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Biometrics } from '@/device/biometrics';
import { RsaToken } from '@/device/rsa-token';
import { ServerError } from '@/core/http/server-error';
import { BankParameters } from '@/core/session/bank-parameters';
import { LanguageService } from '@/core/texts/language-service';
import { OammsAuthService } from './gateway/oamms-auth-service';
import { provideTestBank } from './gateway/test-bank';
import { LoginAttempt } from './login/login-attempt';
import { LoginServices } from './login/login-services';
import { LoginSubmission } from './login-submission';
import { SessionLifecycle } from './session/session-lifecycle';
import { SelfReset } from './way-back/self-reset';
import { WayBack } from './way-back/way-back';

const CODE_SENT: ServerError = { oicErrorCode: 'IDAAS-21029', inviato: 'mail' };

it.each<[string, string | undefined, ServerError | null | undefined, boolean]>([
  ['keeps the password and asks for the code after a refusal that sends one', '', CODE_SENT, true],
  [
    'keeps the password and asks for the code again if the connection is lost while it is sent',
    '123456',
    null,
    true,
  ],
  ['drops the password and asks for no code if the connection is lost before one is typed', '', null, false],
  [
    'drops the password and asks for no code if the login fails after the code was accepted',
    '123456',
    undefined,
    false,
  ],
  [
    'drops the password and asks for no code if the customer is blocked without having been asked for one',
    undefined,
    { oicErrorCode: 'A_BLOCCATO' },
    false,
  ],
])('%s', async (_, otpPin, refusal, stays) => {
  const refused = { username: '0773104417', password: 'segreta', codiceIstituto: '47' };
  const login = async () => {
    TestBed.inject(OammsAuthService).refusal = refusal;
    TestBed.inject(LoginAttempt).refused = refused;
    throw 'ERRORE_SERVIZIO_NON_RAGGIUNGIBILE';
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestBank(),
      { provide: Biometrics, useValue: {} },
      { provide: LanguageService, useValue: { loadParts: async () => undefined } },
      { provide: LoginServices, useValue: { login } },
      { provide: RsaToken, useValue: {} },
      { provide: SessionLifecycle, useValue: {} },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
    ],
  });
  TestBed.inject(BankParameters).prelogin.set({ 'self.reset.blocco.full.invio.otp': true });
  // A code was sent earlier: to this customer after the last attempt, or to somebody else.
  TestBed.inject(WayBack).codeBy.set('mail');
  const answer = await TestBed.inject(LoginSubmission).run({ username: '0773104417', otpPin }, false);
  expect(answer?.wayBack).toBe(stays ? SelfReset : undefined);
  expect(TestBed.inject(LoginAttempt).refused).toBe(stays ? refused : undefined);
});
