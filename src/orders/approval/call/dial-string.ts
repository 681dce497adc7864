import { PreloginSettings } from '@/core/session/prelogin-settings';
import { InformazioniAutenticazione } from '../authorisation';

/** Whether the phone dials the codes as tones, and the separator before each code. */
type Tones = Pick<
  PreloginSettings,
  'VisualizzaScannerSecureCall' | 'secureCallSeparatore1' | 'secureCallSeparatore2'
>;

/** The number to dial, followed by the codes as tones if the bank wants that. */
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
