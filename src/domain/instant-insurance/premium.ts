import type { Order } from '@/orders/order/order';

/** What the insurance partner asks to be paid, and to whom: an order that fills the screen of its payment. */
export interface Premium extends Order {
  readonly importo: number;
  readonly causale: string;
  readonly nomeBeneficiario: string;
  readonly ibanBeneficiario: string;
  /** By which the partner knows the purchase. */
  readonly code: string;
}
