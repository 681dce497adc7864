/** A token installed on this phone. The library must get it back unchanged. */
export interface SoftToken {
  /** Digits, possibly with leading zeros. */
  readonly serialNumber: string;
}

export interface Passcode {
  readonly passcode: string;
  /** Seconds. */
  readonly remainingTime: number;
}

interface PasscodeOptions {
  readonly InfoOtpToken: SoftToken;
  readonly pin: string;
}

interface SigningOptions {
  readonly tdpPINText: string;
  readonly tdpDataText: string;
}

/** The library's next step in asking for the permissions that it needs. */
export interface PermissionStep {
  readonly nextAction?: 'showModal' | 'askPermission' | 'sendLog';
  /** Shown before the system asks for the permission. */
  readonly permissionMessage?: string;
  readonly permissionGrant?: boolean;
  /** Shown after the customer has refused the permission. */
  readonly permissionMessageDenied?: string;
  /** The app closes if this permission is refused. */
  readonly isMandatory?: boolean;
}

export interface LibraryLog {
  readonly logString?: object;
  readonly isRunning?: boolean;
  readonly libraryLogString?: object;
}

/** Operations of the software token's library, with their options and answers. */
export interface RsaTokenOperations {
  getDeviceID: [given: undefined, answer: string];
  getTokenList: [given: undefined, answer: readonly SoftToken[]];
  deleteToken: [given: { readonly serialNumber: string }, answer: unknown];
  /** Installs a token with the address and the code from an e-mail. */
  importTokenFromCtkip: [
    given: { readonly url: string; readonly authCode: string; readonly allowUntrustedCert: false },
    answer: unknown,
  ];
  /** Installs a token from the server's data, which the password decrypts. Returns the serial number. */
  importTokenFromData: [given: { readonly filePath: string; readonly password: string }, answer: string];
  generatePasscode: [given: PasscodeOptions, answer: Passcode];
  generateNextPasscode: [given: PasscodeOptions, answer: Passcode];
  supportsTransactionSigning: [given: { readonly tokenSerialNumber: string }, answer: unknown];
  /** The data of an operation as text, between the library's own markers. */
  getTDPRawData: [given: { readonly tdpDataText: string }, answer: string];
  getTDPDataSignature: [given: SigningOptions, answer: string];
  getTDPDataLongSignature: [given: SigningOptions, answer: string];
  isLibraryInitialized: [
    given: undefined,
    answer: { readonly isRunning?: boolean; readonly mustPatch?: boolean },
  ];
  /** Called after the bank was asked to reset the token. */
  applyPatch: [given: undefined, answer: unknown];
  /** Returns a `PermissionStep` as JSON. The options come from the bank. */
  requestPermission: [given: object, answer: string];
  requestCurrentPermission: [given: undefined, answer: unknown];
  getNextPermission: [given: undefined, answer: unknown];
  systemExit: [given: undefined, answer: unknown];
  getAvailableLog: [given: undefined, answer: LibraryLog | false];
}

/** The RSA software token inside the app, protected by a PIN. */
export abstract class RsaToken {
  abstract readonly available: boolean;
  abstract call<Name extends keyof RsaTokenOperations>(
    operation: Name,
    options?: RsaTokenOperations[Name][0],
  ): Promise<RsaTokenOperations[Name][1]>;
}
