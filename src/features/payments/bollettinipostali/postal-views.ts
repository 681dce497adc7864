import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { PostalBulletin } from './postal-bulletin';

const row = detailRowFactory('bollettinipostali');

export const postalView: DetailView<PostalBulletin> = {
  bar: ({ revocabile }) => ({ revoca: revocabile }),
  rows: ({ datiEsecuzioneBollettino: dati, ...order }) => [
    row('intestatoA.label', order.intestatario),
    row('codiceBollettino.tipoDocumento', order.tipologia),
    row('codiceBollettino.numeroBollettino', order.numeroBollettino),
    row('diEuro.label', order.importo, 'amount'),
    row('riepilogo.commissioniBancoPosta', dati?.commissioneSuOperazione, 'amount'),
    row('riepilogo.costiAggiuntiviBancoPosta', dati?.costiEsecuzioneBollettino, 'amount'),
    row('riepilogo.commissioniBanca', dati?.commissioniAzienda, 'amount'),
    row('riepilogo.importoTotale', dati?.importoTotale, 'amount'),
    row('riepilogo.dataEsecuzione', order.dataPagamento, 'day'),
  ],
};
