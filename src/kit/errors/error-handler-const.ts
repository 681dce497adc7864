export const ERROR_HANDLER_CONST: {
  readonly priority: Readonly<Record<string, 'any' | 'GET' | 'POST'>>;
  readonly methods: readonly string[];
} = {
  /** Calls whose failure opens the error popup: a part of their address, and their method or `any`. */
  priority: {
    '/bozze': 'POST',
    '/controllo': 'any',
    '/autenticazione/dispo/': 'GET',
    '/profili/cambiaPassword': 'any',
    '/profili/cambiaPinToken': 'any',
    '{codiceUtente}/transaction': 'POST',
    '/sicurezza/tokensoftware/reinstallazione': 'any',
    '/sicurezza/credenziali_da_cambiare/password': 'any',
    '/calendario/appuntamenti': 'POST',
    '/calendar/patterns/activate': 'POST',
    '/calendar/patterns/ignore': 'POST',
    '/contatti': 'POST',
    '/salvadanaio': 'POST',
    '/help/appuntamento': 'POST',
    '/help/mailsegnalazione': 'POST',
    '/cartasi/consenso': 'POST',
    '/resetpassword': 'POST',
    '/recuperaUtenza': 'POST',
    '/simula/apertura': 'POST',
    '/jiffy/verificacontatti': 'POST',
  },
  /** Methods whose failures open the popup for any address except `NEVER_SHOWN`. */
  methods: ['DELETE', 'PUT'],
};

/** Calls whose failures never open the popup, because their screens handle them. */
export const NEVER_SHOWN = [
  'prelievocardless/confermalettura',
  'attivita_utente/token/',
  'resource/rest/public/trading/news/ultime',
];
