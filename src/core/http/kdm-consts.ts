/** Prefixes of REST paths. `Context` fills the placeholders in braces. */
export const KDM_CONSTS = {
  /** Requests for the bank, not for one customer. */
  ABI_URL_PREFIX: '/api/{codiceIstituto}',
  /** Public requests, used before the login. */
  PUBLIC_ABI_URL_PREFIX: '/api/public/47',
  API_BASE_URL: '/api',
  /** Requests for the logged-in customer. */
  ABI_USER_URL_PREFIX: '/api/{codiceIstituto}/{codiceUtente}',
  USER_URL_PREFIX: '/{codiceIstituto}/{codiceUtente}/',
  /** Rules for new credentials. Also available between the two steps of the login. */
  AUTHENTICATION_ABI_USER_URL_PREFIX: '/api/autenticazione-parziale/policies/{codiceIstituto}/{codiceUtente}',
} as const;
