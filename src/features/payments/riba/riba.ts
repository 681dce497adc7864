import { Order, OrderParameters } from '@/orders/order/order';

/** A bank receipt: a creditor asks for money that is due, and the bank shows it to the debtor. */
export interface Riba {
  readonly creditore?: string | null;
  readonly numeroRicevuta?: string | number | null;
  readonly dataScadenza?: string | null;
  /** Tax code or VAT number of the debtor. */
  readonly codiceFiscale?: string | null;
  readonly motivazionePagamento?: string | null;
  readonly importo?: number | null;
  readonly numeroAvviso?: string | number | null;
  readonly numeroOperazione?: string | number | null;
  /** Ticked for payment. */
  readonly selezionato?: boolean;
  /** Its details show. */
  readonly open?: boolean;
}

/** Receipts that are paid together, as they are sent to the check and as they come back. */
export interface RibaOrder extends Order {
  /** Id of the account to debit. */
  readonly codiceRapporto?: number;
  readonly listAvvisiRest?: readonly Riba[];
  /** What the server knows the order by. */
  readonly numElementi?: string | number | null;
  readonly importoPagamento?: number | null;
  readonly importoCommissioni?: number | null;
  readonly totaleImportoPagamento?: number | null;
  readonly avvisiList?: readonly Riba[] | null;
}

export interface RibaParameters extends OrderParameters {
  readonly partitaIvaAggiuntiva?: string | null;
  /** The customer's own, from the profile. */
  readonly codiceFiscale?: string;
}
