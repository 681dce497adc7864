import { EsitoAutorizzazione, InformazioniAutenticazione } from '../../kastrel-orders/approval/authorisation';

type Refusal = EsitoAutorizzazione<never> | string | null;

/** In the place of a typed credential, when something else has approved the change. */
export const NOTHING_TYPED = {
  otp: '',
  otpNextTokenCode: '',
  otpPin: '',
  otpNuovoPin: '',
  passwordDispositiva: '',
  captcha: '',
  captchaAnswer: '',
  caratteri: '',
  pwd: '',
  codiceConfermaRecapiti: '',
  codiceDaVerificare: '',
  pin: [],
};

/** Whether the server has judged the change: else nobody knows, or there is no yes yet. */
export const isJudged = (refusal: Refusal): refusal is EsitoAutorizzazione<never> | null =>
  typeof refusal === 'object' && refusal?.stato !== 'ATTENDERE';

/** Why a credential was not changed, with what the next try takes: it may be another approval. */
export async function changeRefusal(
  refusal: Refusal,
  ask: () => Promise<InformazioniAutenticazione>,
): Promise<Refusal> {
  if (!isJudged(refusal)) return refusal;
  const isWrong = refusal?.codiceErrore === 'A_CREDENZIALE_ERRATA';
  return {
    ...refusal,
    ...(isWrong && { stato: 'CREDENZIALE_ERRATA', codiceErrore: null }),
    informazioniAutenticazioneDispositiva: await ask().catch(() => undefined),
  };
}
