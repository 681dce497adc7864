import { Order, OrderParameters } from '@/orders/order/order';

/** A bank receipt: a creditor's request for payment, which the bank presents to the debtor. */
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
  /** Whether the customer has ticked the receipt for payment. */
  readonly selezionato?: boolean;
  /** Whether the details are open. */
  readonly open?: boolean;
}

/** Receipts that are paid together, both as sent to the server's check and as returned by it. */
export interface RibaOrder extends Order {
  /** Id of the account to debit. */
  readonly codiceRapporto?: number;
  readonly listAvvisiRest?: readonly Riba[];
  /** The server's id for the order. */
  readonly numElementi?: string | number | null;
  readonly importoPagamento?: number | null;
  readonly importoCommissioni?: number | null;
  readonly totaleImportoPagamento?: number | null;
  readonly avvisiList?: readonly Riba[] | null;
}

export interface RibaParameters extends OrderParameters {
  readonly partitaIvaAggiuntiva?: string | null;
  /** The customer's tax code, from the profile. */
  readonly codiceFiscale?: string;
}
