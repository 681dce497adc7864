import type { ServerError } from '../http/server-error';

/** What the smart OTP says of a wrong PIN, as a text key. */
const WRONG_PIN = /^pluginSmartOtp\.message\.(DECRYPTION_ERROR|WRONG_OTP)$/;

/** The customer's credential was wrong: as the server says it, or the smart OTP of his PIN. */
export function isWrongCredential(refusal: unknown): boolean {
  if (typeof refusal === 'string') return WRONG_PIN.test(refusal);
  const { stato, codiceErrore } = (refusal ?? {}) as ServerError & { readonly stato?: string };
  return stato === 'CREDENZIALE_ERRATA' || codiceErrore === 'A_CREDENZIALE_ERRATA';
}
