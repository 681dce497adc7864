import type { Order } from '@/orders/order/order';

/** Money that a link brings to a phone number or an e-mail address, in whatever list or answer it stands. */
export interface PaymentLink extends Order {
  /** By which the list and its details know it. */
  readonly idZovuz?: string | number | null;
  readonly contoAddebitoIban?: string;
  readonly ibanAddebito?: string | null;
  readonly beneficiario?: string | null;
  /** The same, among the orders sent last. */
  readonly nomeBeneficiario?: string | null;
  /** Phone number or e-mail address. */
  readonly contattoBeneficiario?: string | null;
  readonly ibanBeneficiario?: string | null;
  readonly causale?: string | null;
  readonly divisa?: string | null;
  /** The day from which the link works. */
  readonly dataInvio?: string | null;
  readonly instant?: boolean | null;
  /** Without it nobody can take the money. */
  readonly pin?: string | number | null;
  readonly dataEsecuzione?: string | null;
  readonly timestampInserimento?: string | null;
  readonly statoBonifico?: string | null;
  /** The link may be sent again. */
  readonly reinoltra?: boolean | null;
  /** What the bank calls the payment. */
  readonly descrizione?: string | null;
  /** "D" when the money goes out, "A" when it comes in. */
  readonly segno?: string | null;
  /** With its sign, for an answer without `segno`. */
  readonly totale?: number | null;
  readonly dataValuta?: string | null;
  readonly dataAddebito?: string | null;
  readonly dataAccredito?: string | null;
  readonly tempiEsecuzione?: string | null;
  readonly ripetibile?: boolean;
}
