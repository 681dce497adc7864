import { Lingue } from '../texts/language-service';
import { ParameterMap, Settings, bool, json, readParameters, text } from './parameters';

/** What the bank sets before anyone logs in and more than one feature reads. */
export const SHARED_SETTINGS = {
  modoFlussoLogin: text<'DORVENT' | 'ROPC'>('PRELOGIN.MODO_FLUSSO_LOGIN', 'DORVENT'),
  /** The bank's own page comes before the login. */
  mostraPrelogin: bool('PRELOGIN.MOSTRAPRELOGIN'),
  lingue: json<Lingue>('PRELOGIN.LINGUE', {
    default: 'IT',
    lingue: [{ codice: 'IT', locale: 'it-IT', label: 'prelogin.sceltaLingue.italiano' }],
  }),
  enableLandscapePage: bool('PRELOGIN.LANDSCAPE_PAGE.ENABLED'),
  numeriUtili: json<readonly { label: string; number: string | number }[]>('PRELOGIN.NUMERI_UTILI', []),
  tipologiaAtm: text('PRELOGIN.RICERCA_ATM.TIPOLOGIA', 'STANDARD'),
  condivisioneTipo: text('CONDIVISIONE.TIPO', 'SMS,MAIL'),

  // Approval by a token or a call
  rsaPush: bool('PRELOGIN.APP_RSAVASCO_OAG_ENABLED'),
  rsaPushKaleyra: bool('rsa.push.kaleyra.enabled'),
  VisualizzaScannerSecureCall: bool('NUMEROVERDE.FACILITA_TONI_DTMF'),
  secureCallSeparatore1: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE1', ';'),
  secureCallSeparatore2: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE2', ';'),
};

export type PreloginSettings = Settings<typeof SHARED_SETTINGS>;

/** Every setting anew: a parameter that is gone puts its setting back to the default. */
export const applyPrelogin = (map: ParameterMap): PreloginSettings => readParameters(SHARED_SETTINGS, map);
