import type { Order } from '@/orders/order/order';

/** A payment by a link that is sent to a phone number or an e-mail address. All lists and responses share this type. */
export interface PaymentLink extends Order {
  /** Identifies the payment in the list, and its details. */
  readonly idZovuz?: string | number | null;
  readonly contoAddebitoIban?: string;
  readonly ibanAddebito?: string | null;
  readonly beneficiario?: string | null;
  /** The payee's name in the list of recently sent orders. */
  readonly nomeBeneficiario?: string | null;
  /** Phone number or e-mail address. */
  readonly contattoBeneficiario?: string | null;
  readonly ibanBeneficiario?: string | null;
  readonly causale?: string | null;
  readonly divisa?: string | null;
  /** The day from which the link works. */
  readonly dataInvio?: string | null;
  readonly instant?: boolean | null;
  /** The payee needs it to receive the money. */
  readonly pin?: string | number | null;
  readonly dataEsecuzione?: string | null;
  readonly timestampInserimento?: string | null;
  readonly statoBonifico?: string | null;
  /** Whether the link may be sent again. */
  readonly reinoltra?: boolean | null;
  /** The bank's name for this kind of payment. */
  readonly descrizione?: string | null;
  /** "D" when the money goes out, "A" when it comes in. */
  readonly segno?: string | null;
  /** The total with its sign, for responses without `segno`. */
  readonly totale?: number | null;
  readonly dataValuta?: string | null;
  readonly dataAddebito?: string | null;
  readonly dataAccredito?: string | null;
  readonly tempiEsecuzione?: string | null;
  readonly ripetibile?: boolean;
}
