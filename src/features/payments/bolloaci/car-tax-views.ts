import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { Bollo } from './bollo';

const row = detailRowFactory('saldomovimenti.dettagliMovimento.bolloaci');

export const carTaxView: DetailView<Bollo> = {
  rows: ({ utenza, ...order }) => [
    row('codicePagamento', order.codiceVersamento),
    row('importoPagamento', order.importo, 'amount'),
    row('interessiPagamento', order.importoInteressi, 'amount'),
    row('sanzioniPagamento', order.importoSanzioni, 'amount'),
    row('costoEsenzione', order.commissioniOperazione, 'amount'),
    row('commissioniServizio', order.commissioneServizio, 'amount'),
    row('timestampAutorizzazionePagamento', order.inviato?.dataDisposizione, 'day'),
    row('targaMezzo', order.identificativoMezzo),
    row('categoriaMezzo', order.categoria),
    row('dataScadenzaBolloAci', utenza?.scadenza, 'day'),
    row('dataImmatricolazioneMezzo', utenza?.immatricolazione, 'day'),
    row('mesiValiditaBolloAci', utenza?.mesiValidita),
    row('destinazioneUsoMezzo', utenza?.destinazioneUso),
    row('potenzaInKw', utenza?.potenza),
    row('classeEuro', utenza?.classeEuro),
    row('alimentazioneMezzo', utenza?.alimentazione),
    row('codiceFiscaleIntestatario', utenza?.codiceFiscale),
    row('provinciaMezzo', utenza?.provincia),
    row('regioneMezzo', utenza?.regione),
  ],
};
