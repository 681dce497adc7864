import { ParameterMap, bool, json, number, readParameters, text } from '@/core/session/parameters';

/** An item that the bank shows or hides, and its position. */
interface Elemento {
  readonly id: string;
  readonly visibile: boolean;
  readonly ordine: number;
}

const LISTS = {
  /** Sections of the home page. */
  elementi: [
    'saldo',
    'andamentoSaldo',
    'operazioniFrequenti',
    'operazioniOneclick',
    'leMieApplicazioni',
    'icone',
  ],
  /** Icons of the home page. */
  sottomenu: ['documenti', 'messaggi', 'calendario', 'filiali'],
  /** Parts of the section with the balance's trend. */
  sottomenuAndamentoSaldo: ['grafico', 'movimenti'],
} as const;

/** Settings that are already known before the login. */
export const HOME_PRELOGIN = {
  mostraChatIFM: {
    key: 'HEADER.MOSTRA_ICONA_CHAT',
    standard: false,
    read: (value: unknown): boolean => value === 'C',
  },
  /** Customers can choose the account that an application shows. */
  mostraSceltaRapporti: bool('ABILITAZIONE_RAPPORTO_WIDGETS'),
};

const HOME = {
  isDashboardStatica: bool('DASHBOARD_STATICA'),
  /** "CONTABILE" shows the accounting balance, anything else the available one. */
  TipoSaldoHomePage: text('WIDGET.ESTRATTOCONTOITALIA.TIPO_SALDO', ''),
  mostraDettagliSaldo: bool('POSTLOGIN.MOSTRADETTAGLISALDO'),
  mostraNascondiSaldoVisible: bool('POSTLOGIN.MOSTRANASCONDISALDO'),
  mostraPulsanteTuttiIMovimenti: bool('POSTLOGIN.MOSTRAPULSANTETUTTIIMOVIMENTI'),
  /** The section with the balance's trend starts closed. */
  andamentoSaldoChiuso: bool('POSTLOGIN.ANDAMENTOSALDO_ACCORDION_ISCLOSED'),
  /** The chart has one colour for positive and one for negative balances, instead of one per month. */
  graficoBicolore: bool('POSTLOGIN.GRAFICO_ANDAMENTOSALDO.IS_BICOLOR'),
  /** Number of applications on the home page. */
  personalizzazioneApplicazioni: number('HOMEPAGE.NRO_APPLICAZIONI.MOBILE', 3),
  /** Draws the global position as a thin ring with the total in its middle. */
  posizioneGlobaleSlim: bool('POSTLOGIN.POSIZIONEGLOBALE.SLIM'),
  /** Shows a button that leads from the expenses to their movements. */
  gestioneMovimentiModifica: bool('POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN'),
  personalizzazione: json<Partial<Record<keyof typeof LISTS, unknown>> & { nlp?: Partial<Elemento> }>(
    'POSTLOGIN.PERSONALIZZAZIONE_HOMEPAGE',
    {},
  ),
};

/** The bank's settings for the home page. The lists hold the ids of the visible items, in the bank's order. */
export function homeSettings(map: ParameterMap) {
  const { personalizzazione, ...settings } = readParameters(HOME, map);
  const ids = (name: keyof typeof LISTS): readonly string[] => {
    const given = personalizzazione[name];
    return Array.isArray(given)
      ? (given as Elemento[])
          .filter((elemento) => elemento?.visibile)
          .sort((one, other) => one.ordine - other.ordine)
          .map(({ id }) => id)
      : LISTS[name];
  };
  return {
    ...settings,
    elementi: ids('elementi'),
    sottomenu: ids('sottomenu'),
    sottomenuAndamentoSaldo: ids('sottomenuAndamentoSaldo'),
    /** Shows the search bar, which understands plain language. */
    nlpVisibile: personalizzazione.nlp?.visibile ?? true,
  };
}

export type HomeSettings = ReturnType<typeof homeSettings>;
