/** Beginnings of the REST paths; what stands in braces is filled on the way out. */
export const KDM_CONSTS = {
  /** Calls of the institute. */
  ABI_URL_PREFIX: '/api/{codiceIstituto}',
  /** Public calls of the few resources that are used before the login. */
  PUBLIC_ABI_URL_PREFIX: '/api/public/47',
  API_BASE_URL: '/api',
  /** Every call made for the logged-in user. */
  ABI_USER_URL_PREFIX: '/api/{codiceIstituto}/{codiceUtente}',
  USER_URL_PREFIX: '/{codiceIstituto}/{codiceUtente}/',
  /** Policies, asked for between the two steps of the login. */
  AUTHENTICATION_ABI_USER_URL_PREFIX: '/api/autenticazione-parziale/policies/{codiceIstituto}/{codiceUtente}',
} as const;
