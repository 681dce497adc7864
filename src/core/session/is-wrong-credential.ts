import type { ServerError } from '../http/server-error';

/** What the login and the smart OTP say of a wrong PIN of its own, as text keys. */
const WRONG_PIN = /^(SMARTOTP\.CREDENZIALE_ERRATA|pluginSmartOtp\.message\.(DECRYPTION_ERROR|WRONG_OTP))$/;

/** The customer's credential was wrong: as the server says it, or the smart OTP of his PIN. */
export function isWrongCredential(refusal: unknown): boolean {
  if (typeof refusal === 'string') return WRONG_PIN.test(refusal);
  const { stato, codiceErrore } = (refusal ?? {}) as ServerError & { readonly stato?: string };
  return stato === 'CREDENZIALE_ERRATA' || codiceErrore === 'A_CREDENZIALE_ERRATA';
}
