import type { StubResponse } from './demo-part';

/** Accounts with demo files of their own. The rules only cover the first account. */
const OTHERS = '(106000031187|106000034402|106000052914|106000071145)';

/**
 * Requests that the rules would answer wrongly. A feature adds its own if a rule is too broad for it, or returns
 * another object than the requested one.
 */
export const STUB_RESPONSES: readonly StubResponse[] = [
  { method: 'GET', url: /\/stampa\b/, mock: 'documento.pdf' },
  { method: 'POST', url: /\/stampa\b/, mock: 'documento.pdf' },

  { method: 'GET', url: new RegExp(`/rapporti/saldi/${OTHERS}`), mock: 'saldo-$1' },
  { method: 'GET', url: new RegExp(`/movimenti/${OTHERS}`), mock: 'movimenti-ricerca-$1' },
  { method: 'POST', url: new RegExp(`/movimenti/istogramma .*:${OTHERS}`), mock: 'movimenti-ricerca-$1' },
  { method: 'POST', url: /\/movimenti\/istogramma\b/, mock: 'movimenti-ricerca' },
  { method: 'GET', url: /\/cartaconto\/movimenti\/parametri\b/, mock: 'cartaconto-movimenti-parametri' },
  { method: 'GET', url: /\/movimenti\/divise\b/, mock: 'movimenti-divise' },
  { method: 'POST', url: /\/movimenti\/dettagli .*CRO (\d+)/, mock: 'movimenti-dettagli-$1' },
  { method: 'POST', url: /\/movimenti\/dettagli .*Delega F24/, mock: 'movimenti-dettagli-f24' },
  { method: 'POST', url: /\/movimenti\/dettagli .*Ricarica cellulare/, mock: 'movimenti-dettagli-ricarica' },
  { method: 'POST', url: /\/movimenti\/dettagli .*Ricarica carta.*:"-/, mock: 'movimenti-dettagli-carta' },
  { method: 'GET', url: new RegExp(`/andamentosaldo.*=${OTHERS}`), mock: 'home-saldo-movimenti-$1' },
  { method: 'GET', url: new RegExp(`/bilanciosintetico/${OTHERS}`), mock: 'bilancio-$1' },

  { method: 'POST', url: /\/contatti\b/, mock: 'address-book-controllo', sent: true },
];
