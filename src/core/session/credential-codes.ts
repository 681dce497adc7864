/** Credential: a token on a phone signs the data of what it approves. */
export const SIGNATURE = 'OTP_SIGNATURE_PAYLOAD';

/** Maker of a token: that of the smart OTP. */
export const SMART_OTP = 'SCOTP_SW';

/** Schemes, which say what a customer's second factor is: the RSA software token, the smart OTP. */
export const RSA_SCHEME = 'S44';
export const SMART_OTP_SCHEME = 'S55';
