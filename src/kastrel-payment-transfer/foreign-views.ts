/*
 * Turns a foreign transfer into the rows of its movement detail, in the order in which they are
 * listed. Names, bank, amounts, dates and exchange data come partly from the order itself and
 * partly from its nested execution data; a third argument to `row` says how a value is to be
 * formatted.
 */
import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface ForeignTransfer {
  readonly nomeBeneficiario?: string | null;
  readonly ibanBeneficiario?: string | null;
  readonly localita?: string | null;
  readonly indirizzo?: string | null;
  readonly importo?: number | null;
  /**
   * The currency is used twice: to format the transfer amount and as a row of its own.
   */
  readonly inviato?: { readonly divisa?: string | null } | null;
  readonly cambioValuta?: string | number | null;
  readonly controvalore?: string | number | null;
  readonly spreadCambio?: string | number | null;
  readonly cambioBCE?: string | number | null;
  readonly causale?: string | null;
  /**
   * May be null or absent as a whole, which is why each read of it below uses `?.`; its rows then
   * get undefined.
   */
  readonly datiEsecuzioneBonifico?: {
    readonly bic?: string | null;
    readonly denominazioneBanca?: string | null;
    readonly denominazioneSportello?: string | null;
    readonly importoSpese?: number | null;
    readonly importoCommissioni?: number | null;
    readonly importoTotale?: number | null;
    readonly timestampInserimento?: string | null;
    readonly dataRegolamento?: string | null;
    readonly tipoAddebito?: string | null;
  } | null;
}

const row = rowsBelow('saldomovimenti.dettagliMovimento.estero');

export const estero: DetailView<ForeignTransfer> = {
  // The rest pattern gathers everything but the execution data in `order`. Only `importoBonifico`
  // is given a currency; the charges, the commission and the total pass none, and `controvalore`
  // goes out as a plain number.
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
