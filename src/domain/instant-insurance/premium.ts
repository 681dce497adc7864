import type { Order } from '@/orders/order/order';

/** A premium that the insurance partner requests: an order that prefills the payment screen. */
export interface Premium extends Order {
  readonly importo: number;
  readonly causale: string;
  readonly nomeBeneficiario: string;
  readonly ibanBeneficiario: string;
  /** The partner's code for the purchase. */
  readonly code: string;
}
