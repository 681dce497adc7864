/*
 * Checks what CredentialOrder sends to the bank for each way of approving a change. Each case
 * fills a real ChangeForm, gets its operation, and calls either `send` or `sendOtp`. The fake
 * changePassword then shows the body and the credential's code.
 */
import { TestBed } from '@angular/core/testing';
import { ChangeForm } from '@/access/auth/credential-change/change-form';
import { NOTHING_TYPED } from '@/access/auth/credential-change/change-refusal';
import { OtpEnrollmentServices } from '@/access/auth/enrolment/otp-enrollment-services';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { CredentialServices } from '@/core/session/credential-services';
import { GlobalServices } from '@/core/session/global-services';
import { ApprovedBy, Operation } from '@/orders/approval/operation';
import { CREDENTIAL_KINDS, SECRET_QUESTIONS as QUESTIONS, secretQuestions } from './credential-kinds';
import { CredentialOrder } from './credential-order';

const OTP = { otp: '111111', otpNextTokenCode: '222222' };
/**
 * Approvals other than by credential send these two codes empty at the top level of the body.
 */
const NONE = { otp: '', otpNextTokenCode: '' };
const PASSWORDS = { vecchiaCredenziale: 'a', nuovaCredenziale: 'b', confermaNuovaCredenziale: 'b' };

describe('the change of a credential', () => {
  const changePassword = vi.fn(async () => ({ stato: 'OK' }));

  function open(code: string): Operation<never> {
    TestBed.configureTestingModule({
      providers: [
        { provide: CredentialServices, useValue: { changePassword } },
        { provide: GlobalServices, useValue: { schemaS55: () => true } },
        { provide: OtpEnrollmentServices, useValue: {} },
        { provide: SmartOTPServices, useValue: {} },
      ],
    });
    const { texts, old } = CREDENTIAL_KINDS[code]!;
    // Secret questions have no texts of their own, so their fields are built from one question, of
    // which one must be answered.
    const change = new ChangeForm({ code, old, policy: null, fields: texts ?? secretQuestions(['CANE'], 1) });
    // patchValue skips names without a matching control, so the same values fill both kinds of
    // form.
    change.form.patchValue({ ...PASSWORDS, answers: [{ selected: true, risposta: 'Bianca' }] });
    return TestBed.inject(CredentialOrder).operation(change);
  }

  // OTP_PIN expects the codes twice, at the top level and in `credenziali`. For the questions, the
  // form's own `domandeSegrete` replaces the empty default, giving "CANE|Bianca".
  it.each<[by: ApprovedBy | 'typed code', code: string, sent: object]>([
    ['credential', 'PASSWORD', { ...PASSWORDS, credenziali: OTP }],
    ['credential', 'OTP_PIN', { ...PASSWORDS, ...OTP, credenziali: OTP }],
    ['call', 'PASSWORD', { ...PASSWORDS, ...NONE, domandeSegrete: [], credenziali: NOTHING_TYPED }],
    ['token here', QUESTIONS, { ...NONE, domandeSegrete: ['CANE|Bianca'], credenziali: NOTHING_TYPED }],
    [
      'typed code',
      'PASSWORD',
      { ...PASSWORDS, ...NONE, domandeSegrete: [], credenziali: { ...NOTHING_TYPED, otp: OTP.otp } },
    ],
  ])('approved by %s, sends the right data for %s', async (by, code, sent) => {
    const operation = open(code);
    // OTP is passed for calls and tokens too, and the expected bodies show that it is dropped
    // there.
    await (by === 'typed code' ? operation.sendOtp!({ otp: OTP.otp }) : operation.send(OTP, by));
    expect(changePassword).toHaveBeenLastCalledWith(sent, code);
  });
});
