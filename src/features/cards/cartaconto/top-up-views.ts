import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';

interface CardTopUp {
  readonly rapporto?: string | null;
  readonly dataRicarica?: string | null;
  readonly numeroCarta?: string | null;
  readonly importoOperazione?: number | null;
  readonly importoCommissioni?: number | null;
  readonly importoTotale?: number | null;
  readonly stato?: string | null;
}

const row = detailRowFactory('saldomovimenti.dettagliMovimento.ricaricaCartaConto');

export const cardTopUpView: DetailView<CardTopUp> = {
  bar: () => ({ ripeti: true }),
  rows: (order) => [
    row('rapportoAddebito', order.rapporto, 'iban'),
    row('dataRicarica', order.dataRicarica, 'day'),
    row('numeroCarta', order.numeroCarta, 'card'),
    row('importo', order.importoOperazione, 'amount'),
    row('commissioniOperazione', order.importoCommissioni, 'amount'),
    row('totaleDaPagare', order.importoTotale, 'amount'),
    row('stato', order.stato && `cartaconto.ricarica.stato.${order.stato}`, 'key'),
  ],
};
