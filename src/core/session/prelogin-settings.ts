import { Lingue } from '../texts/language-service';
import { ParameterMap, Settings, bool, json, readParameters, text } from './parameters';

/** The bank's settings that are available before the login and used by several features. */
export const SHARED_SETTINGS = {
  modoFlussoLogin: text<'DORVENT' | 'ROPC'>('PRELOGIN.MODO_FLUSSO_LOGIN', 'DORVENT'),
  /** The bank's own page opens before the login. */
  mostraPrelogin: bool('PRELOGIN.MOSTRAPRELOGIN'),
  lingue: json<Lingue>('PRELOGIN.LINGUE', {
    default: 'IT',
    lingue: [{ codice: 'IT', locale: 'it-IT', label: 'prelogin.sceltaLingue.italiano' }],
  }),
  enableLandscapePage: bool('PRELOGIN.LANDSCAPE_PAGE.ENABLED'),
  numeriUtili: json<readonly { label: string; number: string | number }[]>('PRELOGIN.NUMERI_UTILI', []),
  tipologiaAtm: text('PRELOGIN.RICERCA_ATM.TIPOLOGIA', 'STANDARD'),
  condivisioneTipo: text('CONDIVISIONE.TIPO', 'SMS,MAIL'),

  // Approval by a token or a phone call
  rsaPush: bool('PRELOGIN.APP_RSAVASCO_OAG_ENABLED'),
  rsaPushKaleyra: bool('rsa.push.kaleyra.enabled'),
  VisualizzaScannerSecureCall: bool('NUMEROVERDE.FACILITA_TONI_DTMF'),
  secureCallSeparatore1: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE1', ';'),
  secureCallSeparatore2: text('NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE2', ';'),
};

export type PreloginSettings = Settings<typeof SHARED_SETTINGS>;

/** Reads all settings. If a parameter is missing, its setting returns to the default. */
export const applyPrelogin = (map: ParameterMap): PreloginSettings => readParameters(SHARED_SETTINGS, map);
