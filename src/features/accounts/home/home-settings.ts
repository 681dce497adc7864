import { ParameterMap, bool, json, number, readParameters, text } from '@/core/session/parameters';

/** One thing that the bank shows or hides, and its place among the others. */
interface Elemento {
  readonly id: string;
  readonly visibile: boolean;
  readonly ordine: number;
}

const LISTS = {
  /** Sections of the page. */
  elementi: [
    'saldo',
    'andamentoSaldo',
    'operazioniFrequenti',
    'operazioniOneclick',
    'leMieApplicazioni',
    'icone',
  ],
  /** Icons. */
  sottomenu: ['documenti', 'messaggi', 'calendario', 'filiali'],
  /** What the section of the balance's trend holds. */
  sottomenuAndamentoSaldo: ['grafico', 'movimenti'],
} as const;

/** From the parameters that are also known before the login. */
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
  /** The trend of the balance waits until it is opened. */
  andamentoSaldoChiuso: bool('POSTLOGIN.ANDAMENTOSALDO_ACCORDION_ISCLOSED'),
  /** One colour above zero and one below, in place of one a month. */
  graficoBicolore: bool('POSTLOGIN.GRAFICO_ANDAMENTOSALDO.IS_BICOLOR'),
  /** So many applications stand on the home. */
  personalizzazioneApplicazioni: number('HOMEPAGE.NRO_APPLICAZIONI.MOBILE', 3),
  /** A thin ring with the total in its middle. */
  posizioneGlobaleSlim: bool('POSTLOGIN.POSIZIONEGLOBALE.SLIM'),
  /** The way from what was spent to the movements behind it. */
  gestioneMovimentiModifica: bool('POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN'),
  personalizzazione: json<Partial<Record<keyof typeof LISTS, unknown>> & { nlp?: Partial<Elemento> }>(
    'POSTLOGIN.PERSONALIZZAZIONE_HOMEPAGE',
    {},
  ),
};

/** How the bank wants the home; the lists hold the ids of what shows, in its order. */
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
    /** The bar of the search in plain words. */
    nlpVisibile: personalizzazione.nlp?.visibile ?? true,
  };
}

export type HomeSettings = ReturnType<typeof homeSettings>;
