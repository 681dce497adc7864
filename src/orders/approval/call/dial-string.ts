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
