import type { Day } from '@/core/formats/dates';
import type { ShownOrder } from '@/domain/movement-detail/dettagli-movimento';
import type { OrderParameters } from '@/orders/order/order';

/** An order that the customer has sent, of whatever kind. */
export interface Payment {
  /** Its kind, in the words of this list. */
  readonly tipo: string;
  readonly stato?: string | null;
  readonly dataPrenotazione?: string | null;
  readonly dataContabile?: string | null;
  readonly dataValuta?: string | null;
  /** What has left the account, without a sign. */
  readonly uscite?: number | string | null;
  /** Function code; an empty text for a kind that the app does not know. */
  readonly tipoDisposizione?: string | null;
  readonly servizioProvenienza?: string | null;
  /** Who is paid by link, and how he is reached. */
  readonly beneficiario?: string | null;
  readonly contattoBeneficiario?: string | null;
  /** Some payments bring it along. */
  readonly dettaglio?: PaymentDetail | null;
}

/** The order behind a payment, and what may still be done with it. */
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

/** The server applies every filter; an empty list filters nothing. */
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
