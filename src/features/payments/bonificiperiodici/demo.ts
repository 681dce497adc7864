import type { DemoPart } from '@/demo/demo-part';
import type { Modifica } from './modifica';
import type { MovimentoContabile, StandingOrder, StandingOrderParameters } from './standing-order';

/** The visitor's changes to standing orders, by order code. */
type Changes = Readonly<Record<string, StandingOrder>>;

const STATES: Readonly<Record<string, object>> = {
  SOSPENDI: { statoDisposizione: 'S', descrizioneStato: 'Sospeso' },
  RIATTIVA: { statoDisposizione: 'A', descrizioneStato: 'Attivo' },
  REVOCA: { statoDisposizione: 'R', descrizioneStato: 'Revocato' },
};
const PERIODS: StandingOrderParameters['periodo'] = {
  SE: 'Settimanale',
  ME: 'Mensile',
  BI: 'Bimestrale',
  TR: 'Trimestrale',
  AN: 'Annuale',
};

const codeOf = ({ disposizione }: StandingOrder) => `${disposizione?.codiceDisposizione}`;

function merged(order: StandingOrder, change: StandingOrder = {}): StandingOrder {
  return {
    ...order,
    ...change,
    beneficiario: { ...order.beneficiario, ...change.beneficiario },
    disposizione: { ...order.disposizione, ...change.disposizione },
  };
}

function fits(order: StandingOrder, asked: Pick<URLSearchParams, 'get'>): boolean {
  const { statoDisposizione, importoBase } = order.disposizione ?? {};
  const day = order.dataInserimento?.slice(0, 10) ?? '';
  const states = asked.get('elencoStato');
  const includes = (text: string | null | undefined, name: string) =>
    (text ?? '').toLowerCase().includes(asked.get(name)?.toLowerCase() ?? '');
  return (
    (!states || states.split(',').includes(statoDisposizione ?? '')) &&
    day >= (asked.get('dataIniziale') ?? '') &&
    day <= (asked.get('dataFinale') ?? '9') &&
    (importoBase ?? 0) >= Number(asked.get('importoMinimo') ?? 0) &&
    (importoBase ?? 0) <= Number(asked.get('importoMassimo') ?? Infinity) &&
    includes(order.beneficiario?.anagrafica, 'beneficiario') &&
    includes(order.descrizioneMotivazioneOrdine, 'causale')
  );
}

const asOrder = ({ importo, codiceIban, causale, tabellaRate, condivisione }: Modifica): StandingOrder => ({
  condivisione,
  beneficiario: { codiceIban },
  descrizioneMotivazioneOrdine: causale,
  disposizione: { importoBase: importo, motivazioneOrdine: causale, tabellaRate },
});

export const demo: DemoPart = {
  rules: `
GET    BONIFICO_RIPETITIVO_MOVIMENTICONTABILI ~/ripetitivi/inviati/movimenticontabili bonifico-ripetitivo-movimenticontabili
GET    BONIFICO_RIPETITIVO_INVIATI ~/ripetitivi/inviati bonifico-ripetitivo-inviati
PUT    BONIFICO_RIPETITIVO_MODIFICA ~/ripetitivi/inviati/(.+) riscontro
GET    BONIFICO_RIPETITIVO_PARAMETRI ~/ripetitivi/parametri bonifico-ripetitivo-parametri
GET    BONIFICO_RIPETITIVO_BOZZE ~/ripetitivi/bozze bonifico-ripetitivo-bozze
GET    BONIFICO_RIPETITIVO_AUTH_SOSPENDI ~/autenticazione/dispo/BONIFICORIPETITIVO_SOSPENDI auth-info
GET    BONIFICO_RIPETITIVO_AUTH_MODIFICA ~/autenticazione/dispo/BONIFICORIPETITIVO_MODIFICA auth-info
POST   BONIFICO_RIPETITIVO_AUTORIZZA ~/autenticazione/dispo/BONIFICORIPETITIVO/autorizza/(.+) bonifico-ripetitivo-autorizza
`,
  checks: {
    '/ripetitivi/controllo': ({ id, disposizione }: StandingOrder) => ({
      descrizioneMotivazioneOrdine: disposizione?.motivazioneOrdine,
      disposizione: {
        ...disposizione,
        codiceDisposizione: `${id}`,
        descrizionePeriodo: PERIODS[disposizione?.periodo ?? ''],
        commissioneOrdinante: 0,
      },
    }),
  },
  answer: ({ method, url, params, body }, answer, { notes }) => {
    const changes = (notes.get('ripetitivi') ?? {}) as Changes;
    const keep = (code: string, change: StandingOrder) =>
      notes.set('ripetitivi', { ...changes, [code]: merged(changes[code] ?? {}, change) });
    const asItIs = (order: StandingOrder) => merged(order, changes[codeOf(order)]);

    const [, action = '', approved = ''] =
      /\/BONIFICORIPETITIVO_(\w+)\/(?:operazioneAutenticata|autorizza\/(.+))$/.exec(url) ?? [];
    if (action === 'MODIFICA') {
      keep(approved, asOrder(notes.get('ripetitivi-modifica') as Modifica));
      return { ...(answer as object), disposizione: {} };
    }
    if (method === 'POST' && STATES[action]) {
      const { codiceDisposizione, dataRevoca } = body as Record<string, string>;
      keep(`${codiceDisposizione}`, { dataInserimentoRevoca: dataRevoca, disposizione: STATES[action] });
      return undefined;
    }

    const [, list, code] = /\/ripetitivi\/inviati(\/movimenticontabili)?(?:\/([^/]+))?$/.exec(url) ?? [];
    if (list) return (answer as Readonly<Record<string, readonly MovimentoContabile[]>>)[code ?? ''] ?? [];
    if (!/\/ripetitivi\/inviati\b/.test(url)) return undefined;
    if (method === 'PUT') {
      const { codiceDisposizione, codiceRapporto, condivisione, ...rest } = body as Modifica;
      notes.set('ripetitivi-modifica', body);
      return {
        id: { codiceDisposizione, codiceRapporto },
        customData: JSON.stringify({ ...rest, condivisione: JSON.stringify(condivisione ?? []) }),
      };
    }
    const orders = [answer].flat() as readonly StandingOrder[];
    return code
      ? asItIs(orders.find((order) => codeOf(order) === code) ?? {})
      : orders.map(asItIs).filter((order) => fits(order, params));
  },
};
