import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface Deposit {
  readonly statoOperazione?: string | null;
  readonly numeroOperazione?: string | number | null;
  readonly importo?: number | null;
  readonly dataDecorrenza?: string | null;
  readonly dataScadenza?: string | null;
  readonly listino?: string | null;
  readonly tassoOperazione?: number | null;
  readonly interessi?: number | null;
  readonly tipoInteressi?: string | null;
  readonly commissione?: number | null;
  readonly tipoCommissioni?: string | null;
  readonly tassoPenale?: number | null;
  readonly tipoPenale?: string | null;
  readonly nascondiPenale?: boolean | null;
}

function depositView(product: 'timedeposit' | 'timedepositcat'): DetailView<Deposit> {
  const row = rowsBelow(`${product}.dettaglioVincolo`);
  const code = (texts: string, value?: string | null) => value && `${product}.${texts}${value}`;
  return {
    unfiled: true,
    rows: (deposit) => [
      row('statoOperazioni', code('lbl.stato_', deposit.statoOperazione), 'key'),
      row('numeroOperazione', deposit.numeroOperazione),
      row('importoOperazione', deposit.importo, 'amount'),
      row('dataDecorrenza', deposit.dataDecorrenza, 'day'),
      row('dataScadenza', deposit.dataScadenza, 'day'),
      row('prodottoListino', deposit.listino),
      row('tassoOperazione', deposit.tassoOperazione, 'percent', { dash: true }),
      row('interessiNetti', deposit.interessi, 'amount'),
      // Of interest paid by coupon it says nothing: the coupon plan does.
      row('tipoErogazioneInteressi', code('tipoInteressi.', deposit.tipoInteressi), 'key', {
        hidden: /^[CF]$/.test(deposit.tipoInteressi ?? ''),
      }),
      row('importoCommissioni', deposit.commissione, 'amount'),
      row('tipoCommissione', code('tipoCommissione.', deposit.tipoCommissioni), 'key'),
      row('tassoPenale', deposit.tassoPenale, 'percent', { dash: true, hidden: !!deposit.nascondiPenale }),
      row('tipoPenale', code('tipoPenale.', deposit.tipoPenale), 'key', {
        hidden: !!deposit.nascondiPenale,
      }),
    ],
  };
}

export const timedeposit = depositView('timedeposit');
export const timedepositcat = depositView('timedepositcat');
