/** Storage keys that several parts of the app use. */
export const LS_KEYS = {
  LS_USER_INFO: 'user-info',
  LS_USER_MENU: 'user-menu',
  LS_SAVE_CREDENTIALS: 'save-credential-flag',
  LS_IMAGE_PROFILE: 'image-profile',
  LS_MOSTRA_SALDO: 'mostra-saldo',
  LS_FINGERPRINT_LOGIN: 'fingerprint-login',
  LS_FINGERPRINT_LOGINSTRONG: 'fingerprint-loginstrong',
  LS_FINGERPRINT_DISPO: 'fingerprint-dispo',
  LS_FINGERPRINT_OPTIONS_LOGIN: 'fingerprint-options-login',
  LS_FINGERPRINT_OPTIONS_LOGINSTRONG: 'fingerprint-options-loginstrong',
  LS_FINGERPRINT_OPTIONS_DISPO: 'fingerprint-options-dispo',
} as const;

export const Consts = {
  /** Keychain entry of the credentials that biometrics unlock. `StorageService` doesn't use it. */
  FINGERPRINTLOGINKEY: 'kvxkeylogin',
} as const;
