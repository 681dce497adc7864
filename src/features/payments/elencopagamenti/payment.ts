import type { Day } from '@/core/formats/dates';
import type { ShownOrder } from '@/domain/movement-detail/dettagli-movimento';
import type { OrderParameters } from '@/orders/order/order';

/** An order that the customer has sent, of whatever kind. */
export interface Payment {
  /** The kind of payment, as a code of this list. */
  readonly tipo: string;
  readonly stato?: string | null;
  readonly dataPrenotazione?: string | null;
  readonly dataContabile?: string | null;
  readonly dataValuta?: string | null;
  /** The amount debited, without a sign. */
  readonly uscite?: number | string | null;
  /** Function code. If the list lacks it, `PaymentDetail` contains it. */
  readonly tipoDisposizione?: string | null;
  readonly servizioProvenienza?: string | null;
  /** Name and contact of somebody who is paid by link. */
  readonly beneficiario?: string | null;
  readonly contattoBeneficiario?: string | null;
  /** The list includes it only for some kinds of payment. */
  readonly dettaglio?: PaymentDetail | null;
}

/** The order behind a payment, and the actions that it still allows. */
export interface PaymentDetail extends Pick<ShownOrder, 'ripetibile' | 'operazioneOneClick' | 'annullabile'> {
  /** Its fields depend on the kind of order. */
  readonly disposizione?: object | null;
  /** Function code. */
  readonly tipoDisposizione?: string | null;
}

export interface PaymentParameters extends OrderParameters {
  readonly stati?: readonly string[] | null;
  readonly tipologie?: readonly string[] | null;
}

/** The server applies all filters. An empty list doesn't filter. */
export interface PaymentQuery {
  readonly dataDa?: Day;
  readonly dataA?: Day;
  /** Amounts are texts with a decimal point. */
  readonly importoDa?: string;
  readonly importoA?: string;
  readonly paroleChiave: string | null;
  readonly codiceFiscale: string | null;
  readonly stato: readonly string[];
  readonly tipologie: readonly string[];
}
