/** A token installed on this phone. It is handed back to the library as it came. */
export interface SoftToken {
  /** Digits, zeros in front of them perhaps. */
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

/** Where the library is on its way through the permissions that it needs. */
export interface PermissionStep {
  readonly nextAction?: 'showModal' | 'askPermission' | 'sendLog';
  /** What the user reads before the system asks him. */
  readonly permissionMessage?: string;
  readonly permissionGrant?: boolean;
  /** What he reads once he has said no. */
  readonly permissionMessageDenied?: string;
  /** Without this permission the app ends. */
  readonly isMandatory?: boolean;
}

export interface LibraryLog {
  readonly logString?: object;
  readonly isRunning?: boolean;
  readonly libraryLogString?: object;
}

/** What the library of the software token does: what it is given, and what it answers. */
export interface RsaTokenOperations {
  getDeviceID: [given: undefined, answer: string];
  getTokenList: [given: undefined, answer: readonly SoftToken[]];
  deleteToken: [given: { readonly serialNumber: string }, answer: unknown];
  /** From the address and the code of an e-mail. */
  importTokenFromCtkip: [
    given: { readonly url: string; readonly authCode: string; readonly allowUntrustedCert: false },
    answer: unknown,
  ];
  /** From the content that the server has sent, which a password opens. Answers the serial number. */
  importTokenFromData: [given: { readonly filePath: string; readonly password: string }, answer: string];
  generatePasscode: [given: PasscodeOptions, answer: Passcode];
  generateNextPasscode: [given: PasscodeOptions, answer: Passcode];
  supportsTransactionSigning: [given: { readonly tokenSerialNumber: string }, answer: unknown];
  /** What an operation's data say, between marks of their own. */
  getTDPRawData: [given: { readonly tdpDataText: string }, answer: string];
  getTDPDataSignature: [given: SigningOptions, answer: string];
  getTDPDataLongSignature: [given: SigningOptions, answer: string];
  isLibraryInitialized: [
    given: undefined,
    answer: { readonly isRunning?: boolean; readonly mustPatch?: boolean },
  ];
  /** After a token has been renewed. */
  applyPatch: [given: undefined, answer: unknown];
  /** Answers a `PermissionStep` as JSON. The bank sets the options. */
  requestPermission: [given: object, answer: string];
  requestCurrentPermission: [given: undefined, answer: unknown];
  getNextPermission: [given: undefined, answer: unknown];
  systemExit: [given: undefined, answer: unknown];
  getAvailableLog: [given: undefined, answer: LibraryLog | false];
}

/** The software token with a PIN that lives inside the app. */
export abstract class RsaToken {
  abstract readonly available: boolean;
  abstract call<Name extends keyof RsaTokenOperations>(
    operation: Name,
    options?: RsaTokenOperations[Name][0],
  ): Promise<RsaTokenOperations[Name][1]>;
}
