import type { ServerError } from '../http/server-error';

/** Text keys with which the login and the smart OTP report a wrong PIN. */
const WRONG_PIN = /^(SMARTOTP\.CREDENZIALE_ERRATA|pluginSmartOtp\.message\.(DECRYPTION_ERROR|WRONG_OTP))$/;

/** Whether the customer entered a wrong credential, as reported by the server or by the smart OTP. */
export function isWrongCredential(refusal: unknown): boolean {
  if (typeof refusal === 'string') return WRONG_PIN.test(refusal);
  const { stato, codiceErrore } = (refusal ?? {}) as ServerError & { readonly stato?: string };
  return stato === 'CREDENZIALE_ERRATA' || codiceErrore === 'A_CREDENZIALE_ERRATA';
}
