import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface SentTopUp {
  readonly nomeGestore?: string | null;
  readonly numeroCellulare?: string | null;
  readonly taglioRicarica?: number | null;
  readonly commissioniOperazione?: number | null;
  readonly commissioniServizio?: number | null;
  readonly totaleAddebito?: number | null;
  readonly dataOraRisposta?: string | null;
  readonly idOperazione?: string | number | null;
}

const row = rowsBelow('saldomovimenti.dettagliMovimento.ricarica');

export const topUpView: DetailView<SentTopUp> = {
  rows: (order) => [
    row('gestoreTelefonico', order.nomeGestore),
    row('numeroCellulareRicaricato', order.numeroCellulare),
    row('importoRicarica', order.taglioRicarica, 'amount'),
    row('commissioneOperazione', order.commissioniOperazione, 'amount'),
    row('commissioneServizio', order.commissioniServizio, 'amount'),
    row('importoTotalePagamento', order.totaleAddebito, 'amount'),
    row('dataOperazione', order.dataOraRisposta, 'day'),
    row('oraOperazione', order.dataOraRisposta, 'time'),
    row('identificativoOperazione', order.idOperazione),
  ],
};
