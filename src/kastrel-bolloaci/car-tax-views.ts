import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

type Text = string | number | null;

interface SentTax {
  readonly codiceVersamento?: Text;
  readonly importo?: number | null;
  readonly importoInteressi?: number | null;
  readonly importoSanzioni?: number | null;
  readonly commissioniOperazione?: number | null;
  readonly commissioneServizio?: number | null;
  readonly inviato?: { readonly dataDisposizione?: string | null } | null;
  readonly identificativoMezzo?: string | null;
  readonly categoria?: Text;
  /** The vehicle. */
  readonly utenza?: {
    readonly scadenza?: string | null;
    readonly immatricolazione?: string | null;
    readonly mesiValidita?: Text;
    readonly destinazioneUso?: Text;
    readonly potenza?: Text;
    readonly classeEuro?: Text;
    readonly alimentazione?: Text;
    readonly codiceFiscale?: string | null;
    readonly provincia?: string | null;
    readonly regione?: string | null;
  } | null;
}

const row = rowsBelow('saldomovimenti.dettagliMovimento.bolloaci');

export const carTaxView: DetailView<SentTax> = {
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
