import { Order, OrderParameters } from '@/orders/order/order';

/** A postal bulletin, both as sent to the server's check and as returned by it. */
export interface PostalBulletin extends Order {
  /** Blank, or with payee, number and usually amount already printed. */
  readonly tipologia?: 'BIANCO' | 'PREMARCATO';
  readonly dataInserimento?: string | null;
  readonly dataPagamento?: string | null;
  readonly tipoDocumento?: string | number | null;
  /** Postal account of the payee, up to twelve digits. */
  readonly idUtenza?: string | number | null;
  /** Name of the payee. */
  readonly intestatario?: string | null;
  readonly causale?: string | null;
  /** Name of the payer. The address below is the payer's, too. */
  readonly esecutore?: string | null;
  readonly indirizzo?: string | null;
  readonly cap?: string | null;
  readonly citta?: string | null;
  readonly provincia?: string | null;
  readonly numeroBollettino?: string | null;
  /** "I" for a new order, "B" for one that was saved as a draft. */
  readonly tipo?: 'I' | 'B';
  readonly statoDisposizioneSP?: string | null;
  /** The costs. A new order and a movement use these fields differently: see `postalRows` and `postalView`. */
  readonly datiEsecuzioneBollettino?: {
    readonly commissioniAzienda?: number | null;
    readonly costiAggiuntiviBancaposta?: number | null;
    readonly costiEsecuzioneBollettino?: number | null;
    readonly commissioneSuOperazione?: number | null;
    readonly importoTotale?: number | null;
  } | null;
  /** Year and number under which the payment was registered. */
  readonly scadenziereUnico?: { readonly anno?: number | null; readonly progressivo?: number | null } | null;
  readonly revocabile?: boolean | null;
  /** Whether the order can still be revoked. */
  readonly annullabile?: boolean;
}

export interface PostalParameters extends OrderParameters {
  readonly province: readonly { readonly sigla: string; readonly descrizione: string }[];
}
