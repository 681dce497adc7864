import { PreloginSettings } from '@/core/session/prelogin-settings';
import { InformazioniAutenticazione } from '../authorisation';

/** Whether the phone keys in the codes by itself, as tones, and what stands before each of them. */
type Tones = Pick<
  PreloginSettings,
  'VisualizzaScannerSecureCall' | 'secureCallSeparatore1' | 'secureCallSeparatore2'
>;

/** What the phone dials. */
export function dialString(
  {
    numeroDaChiamare,
    otp,
    codiceApplicativo,
  }: Pick<InformazioniAutenticazione, 'numeroDaChiamare' | 'otp' | 'codiceApplicativo'>,
  tones: Tones,
): string {
  const codes = tones.VisualizzaScannerSecureCall
    ? [
        otp && tones.secureCallSeparatore1 + otp,
        codiceApplicativo && tones.secureCallSeparatore2 + codiceApplicativo,
      ]
    : [];
  return [numeroDaChiamare, ...codes].filter(Boolean).join('');
}

/** The transfers whose second code has six digits, of which the server leaves out a zero at the start. */
const SIX_DIGITS = [
  'BONIFICOSEPA',
  'BONIFICOFISCALE',
  'BONIFICOGIRO',
  'BONIFICOBIR',
  'BONIFICOESTERO',
  'BONIFICORIPETITIVO',
];

/** The second code as the voice on the telephone says it. */
export function spokenCode(functionName: string, { codiceApplicativo }: InformazioniAutenticazione): string {
  const code = `${codiceApplicativo ?? ''}`;
  return SIX_DIGITS.includes(functionName) && code.length === 5 ? `0${code}` : code;
}
