/** Operations of the smart OTP's library, with their values in the order in which it takes them. */
export interface SmartOtpOperations {
  setUrlAndKey: [url: string, key: string];
  getActivationQRCode: [account: string, smsCode: string];
  activateDevice: [account: string, pin: string, smsCode: string, activation: string];
  isSCOtpActiveOnDevice: [account: string];
  getPendingOperationAndMessage: [account: string];
  getOTPWithMessageCheck: [account: string, pin: string, message: string];
  closeOperation: [account: string, isConfirmed: boolean, otp: string];
  /** Returns the message about the operation in a scanned code. */
  getOTPAndMessage: [account: string, code: string];
  /** Takes over the new PIN that the bank has sent in the payload. The present PIN decrypts it. */
  getOtp: [account: string, pin: string, payload: string];
  confirmChangePin: [account: string];
  disableSCOtpFromDevice: [account: string];
  registerDeviceToken: [account: string, registrationId: string];
}

/** The smart OTP: an authenticator inside the app that approves logins and orders. */
export abstract class SmartOtp {
  abstract readonly available: boolean;
  /** Resolves and rejects with the library's answer: true or false, a text, or JSON text with a `resultCode`. */
  abstract call<Name extends keyof SmartOtpOperations>(
    operation: Name,
    ...values: SmartOtpOperations[Name]
  ): Promise<unknown>;
}
