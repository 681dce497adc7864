import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { BonificoEstero } from './estero';

const row = detailRowFactory('saldomovimenti.dettagliMovimento.estero');

export const estero: DetailView<BonificoEstero> = {
  rows: ({ datiEsecuzioneBonifico: dati, ...order }) => [
    row('nomeEcognomeBeneficiario', order.nomeBeneficiario),
    row('ibanDelBeneficiario', order.ibanBeneficiario, 'iban'),
    row('bic', dati?.bic),
    row('localita', order.localita),
    row('indirizzo', order.indirizzo),
    row('denominazioneDellaBanca', dati?.denominazioneBanca),
    row('filialeDellaBanca', dati?.denominazioneSportello),
    row('importoBonifico', order.importo, 'amount', { currency: order.inviato?.divisa }),
    row('divisa', order.inviato?.divisa),
    row('cambioVendita', order.cambioValuta, 'number'),
    row('controvalore', order.controvalore, 'number'),
    row('importoSpese', dati?.importoSpese, 'amount'),
    row('importoCommissioni', dati?.importoCommissioni, 'amount'),
    row('importoTotaleBonifico', dati?.importoTotale, 'amount'),
    row('dataOrdine', dati?.timestampInserimento, 'day'),
    row('dataRegolamentoBonifico', dati?.dataRegolamento, 'day'),
    row('tipoAddebito', dati?.tipoAddebito),
    row('spreadCambio', order.spreadCambio, 'number'),
    row('cambioBCE', order.cambioBCE, 'number'),
    row('causale', order.causale),
  ],
};
