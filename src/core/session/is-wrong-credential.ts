import type { ServerError } from '../http/server-error';

/** The customer's credential was wrong: as the server says it, or the smart OTP of his PIN. */
export function isWrongCredential(refusal: unknown): boolean {
  const { stato, codiceErrore } = (refusal ?? {}) as ServerError & { readonly stato?: string };
  return (
    refusal === 'pluginSmartOtp.message.DECRYPTION_ERROR' ||
    refusal === 'pluginSmartOtp.message.WRONG_OTP' ||
    stato === 'CREDENZIALE_ERRATA' ||
    codiceErrore === 'A_CREDENZIALE_ERRATA'
  );
}
