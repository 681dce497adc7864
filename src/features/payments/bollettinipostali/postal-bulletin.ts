import { Order, OrderParameters } from '@/orders/order/order';

/** A postal bulletin, as it is sent to the check and as it comes back. */
export interface PostalBulletin extends Order {
  /** Blank, or with payee, amount and number in print. */
  readonly tipologia?: 'BIANCO' | 'PREMARCATO';
  readonly dataInserimento?: string | null;
  readonly dataPagamento?: string | null;
  readonly tipoDocumento?: string | number | null;
  /** Postal account of the payee, up to twelve digits. */
  readonly idUtenza?: string | number | null;
  /** Name of the payee. */
  readonly intestatario?: string | null;
  readonly causale?: string | null;
  /** Name of the payer; the address is his, too. */
  readonly esecutore?: string | null;
  readonly indirizzo?: string | null;
  readonly cap?: string | null;
  readonly citta?: string | null;
  readonly provincia?: string | null;
  readonly numeroBollettino?: string | null;
  /** "I" for an order that begins here, "B" for one that was a draft. */
  readonly tipo?: 'I' | 'B';
  readonly statoDisposizioneSP?: string | null;
  /** One that is being paid and one among the movements name the costs in ways of their own. */
  readonly datiEsecuzioneBollettino?: {
    readonly commissioniAzienda?: number | null;
    readonly costiAggiuntiviBancaposta?: number | null;
    readonly costiEsecuzioneBollettino?: number | null;
    readonly commissioneSuOperazione?: number | null;
    readonly importoTotale?: number | null;
  } | null;
  /** Under which its payment was registered. */
  readonly scadenziereUnico?: { readonly anno?: number | null; readonly progressivo?: number | null } | null;
  readonly revocabile?: boolean | null;
  /** The order can be revoked now. */
  readonly annullabile?: boolean;
}

export interface PostalParameters extends OrderParameters {
  readonly province: readonly { readonly sigla: string; readonly descrizione: string }[];
}
