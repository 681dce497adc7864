import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface SentBulletin {
  readonly intestatario?: string | null;
  readonly tipologia?: string | null;
  readonly numeroBollettino?: string | null;
  readonly importo?: number | null;
  readonly dataPagamento?: string | null;
  readonly revocabile?: boolean | null;
  readonly datiEsecuzioneBollettino?: {
    readonly commissioniAzienda?: number | null;
    readonly costiAggiuntiviBancaposta?: number | null;
    readonly commissioneSuOperazione?: number | null;
    readonly importoTotale?: number | null;
  } | null;
}

const row = rowsBelow('bollettinipostali');

export const postalView: DetailView<SentBulletin> = {
  bar: ({ revocabile }) => ({ revocaAbilitata: revocabile }),
  rows: ({ datiEsecuzioneBollettino: dati, ...order }) => [
    row('intestatoA.label', order.intestatario),
    row('codiceBollettino.tipoDocumento', order.tipologia),
    row('codiceBollettino.numeroBollettino', order.numeroBollettino),
    row('diEuro.label', order.importo, 'amount'),
    row('riepilogo.commissioniBancoPosta', dati?.commissioniAzienda, 'amount'),
    row('riepilogo.costiAggiuntiviBancoPosta', dati?.costiAggiuntiviBancaposta, 'amount'),
    row('riepilogo.commissioniBanca', dati?.commissioneSuOperazione, 'amount'),
    row('riepilogo.importoTotale', dati?.importoTotale, 'amount'),
    row('riepilogo.dataEsecuzione', order.dataPagamento, 'day'),
  ],
};
