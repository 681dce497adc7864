import { RSA_SCHEME, SMART_OTP_SCHEME } from '@/core/session/credential-codes';
import { InfoAutenticazioneLogin } from './login-outcome';

/** How the login handles a customer's second factor. */
export interface Scheme {
  /** Which check of the gateway applies: "PSD2" is for tokens, "SC" for phone calls. */
  readonly check: '' | 'PSD2' | 'SC';
  /** A token in this app, on this phone or on another one. */
  readonly isRsa?: boolean;
  readonly isSmartOtp?: boolean;
}

const CALL: Scheme = { check: 'SC' };

const SCHEMES: Readonly<Record<string, Scheme>> = {
  S21: CALL,
  S37: CALL,
  [RSA_SCHEME]: { check: 'PSD2', isRsa: true },
  /** A one-time password from a token of the customer's own. */
  S46: { check: 'PSD2' },
  S47: CALL,
  S48: CALL,
  [SMART_OTP_SCHEME]: { check: 'PSD2', isSmartOtp: true },
};

/** Schemes that aren't in the table have no check of their own: the gateway names the credential. */
export const schemeOf = ({ SCHEMAAUTENTICAZIONE = '' }: InfoAutenticazioneLogin): Scheme =>
  SCHEMES[SCHEMAAUTENTICAZIONE] ?? { check: '' };

/** The customer types a one-time password, whatever credential the gateway names. */
export const hasOwnOtp = (info: InfoAutenticazioneLogin): boolean => {
  const { check, isRsa, isSmartOtp } = schemeOf(info);
  return check === 'PSD2' && !isRsa && !isSmartOtp;
};
