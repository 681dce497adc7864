/** Credential code: a token on a phone signs the operation's data. */
export const SIGNATURE = 'OTP_SIGNATURE_PAYLOAD';

/** Manufacturer code of the smart OTP. */
export const SMART_OTP = 'SCOTP_SW';

/** Codes of the customer's second factor: the RSA software token, or the smart OTP. */
export const RSA_SCHEME = 'S44';
export const SMART_OTP_SCHEME = 'S55';
