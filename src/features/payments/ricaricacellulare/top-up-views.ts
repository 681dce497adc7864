import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { Ricarica } from './ricarica';

const row = detailRowFactory('saldomovimenti.dettagliMovimento.ricarica');

export const topUpView: DetailView<Ricarica> = {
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
