/** What the library of the authenticator does, with the values in the order in which it takes them. */
export interface SmartOtpOperations {
  setUrlAndKey: [url: string, key: string];
  getActivationQRCode: [account: string, smsCode: string];
  activateDevice: [account: string, pin: string, smsCode: string, activation: string];
  isSCOtpActiveOnDevice: [account: string];
  getPendingOperationAndMessage: [account: string];
  getOTPWithMessageCheck: [account: string, pin: string, message: string];
  closeOperation: [account: string, isConfirmed: boolean, otp: string];
  /** What a scanned code asks for. */
  getOTPAndMessage: [account: string, code: string];
  /** Takes over the new PIN that the bank has sent in the payload; the present PIN opens it. */
  getOtp: [account: string, pin: string, payload: string];
  confirmChangePin: [account: string];
  disableSCOtpFromDevice: [account: string];
  registerDeviceToken: [account: string, registrationId: string];
}

/** The authenticator that lives inside the app and approves logins and orders: the smart OTP. */
export abstract class SmartOtp {
  abstract readonly available: boolean;
  /** Resolves and rejects with what the library says: mostly a text, and most of those JSON with a `resultCode`. */
  abstract call<Name extends keyof SmartOtpOperations>(
    operation: Name,
    ...values: SmartOtpOperations[Name]
  ): Promise<unknown>;
}
