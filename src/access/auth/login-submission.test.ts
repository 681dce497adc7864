import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Biometrics } from '@/device/biometrics';
import { RsaToken } from '@/device/rsa-token';
import { ServerError } from '@/core/http/server-error';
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

it.each<[string, string, ServerError | null | undefined, boolean]>([
  ['a refusal that has a code sent', '', CODE_SENT, true],
  ['a connection lost with that code on its way', '123456', null, true],
  ['a connection lost before', '', null, false],
  ['a failure once the code was taken', '123456', undefined, false],
])('after %s, keeps password and way back only for who needs them', async (_, otpPin, refusal, stays) => {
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
  // The bank has sent it after the try before.
  TestBed.inject(WayBack).codeBy.set(otpPin ? 'mail' : undefined);
  const answer = await TestBed.inject(LoginSubmission).run({ username: '0773104417', otpPin }, false);
  expect(answer?.wayBack).toBe(stays ? SelfReset : undefined);
  expect(TestBed.inject(LoginAttempt).refused).toBe(stays ? refused : undefined);
});
