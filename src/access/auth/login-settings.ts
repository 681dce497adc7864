import { ParameterMap, Settings, bool, json, number } from '@/core/session/parameters';

export interface ElementoLogin {
  readonly id: string;
  readonly visibile: boolean;
  readonly ordine: number;
  readonly sref?: string;
  readonly srefandroid?: string;
  readonly srefios?: string;
  readonly inAppEsterna?: boolean;
  readonly icon?: string;
  readonly icona?: string;
  readonly label?: string;
}

/** Elements of the login screen. Those that the bank leaves out don't show. */
interface PersonalizzazioneLogin {
  readonly elementi?: readonly ElementoLogin[];
  readonly vadereDadud?: { readonly visibile: boolean };
  readonly fotoProfilo?: { readonly visibile: boolean };
}

/** The bank's settings for the login, and for the tokens that approve it. */
export const LOGIN_SETTINGS = {
  personalizzazioneLogin: json<PersonalizzazioneLogin>('PRELOGIN.PERSONALIZZAZIONE_LOGIN', {
    elementi: [
      { id: 'trovaAtm', visibile: true, ordine: 0 },
      { id: 'bloccoCarte', visibile: true, ordine: 1 },
      { id: 'contatti', visibile: true, ordine: 2 },
    ],
    vadereDadud: { visibile: true },
    fotoProfilo: { visibile: true },
  }),
  mostraNascondiSaldoVisible: bool('PRELOGIN.MOSTRANASCONDISALDO'),
  openLinkInBrowser: bool('PRELOGIN.PRIVACY_INBROWSER'),
  migrazioneDaZez: bool('PRELOGIN.MIGRATE_FROM_ZEZ'),
  nuovoFlussoSelfReset: bool('self.reset.blocco.full.invio.otp'),

  // User PIN and biometrics
  facilitaAccessoPinUtente: bool('PIN_UTENTE.FACILITA_ACCESSO'),
  /** Milliseconds for which a typed digit of the PIN stays readable. */
  facilitaAccessoDurata: number('FACILITA_ACCESSO.DURATA', 1500),
  logonsensoreautomatico: bool('BIOM.LOGON.SENSOREAUTOMATICO'),
  salvaFingerCompleto: bool('PRELOGIN.SALVA_FINGER_COMPLETO', true),

  // Smart OTP and RSA token
  smartOtpMigrazione: bool('PRELOGIN.SMART_OTP_MIGRAZIONE', true),
  migrazioneToken: bool('PRELOGIN.MIGRAZIONE_TOKEN'),
  rsaForzaMigrazione: bool('PRELOGIN.RSA_FORZA_MIGRAZIONE'),
  forzaNotifichePush: bool('PRELOGIN.RSA_FORZA_ATTIVAZIONE_PUSH'),
  forzaScritturaTokenSerialNumberS44: bool('PRELOGIN.FORZASCRITTURATOKENSERIALNUMBERS44'),
  preloginRichiestaPermission: json<ParameterMap | null>('PRELOGIN.RICHIESTA_PERMISSION', null),
  reinstallaTokenSoftware: bool('TOKENSW_REINSTALLA-PER-DEVICEIDINACCESSIBLE'),
};

export type LoginSettings = Settings<typeof LOGIN_SETTINGS>;
