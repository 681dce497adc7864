import { TranslateService } from '@ngx-translate/core';
import { parseAmount } from '@/core/formats/money';
import { isSameIban } from '@/core/formats/text-filters';
import { translate } from '@/core/utility/utility';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Payment } from '../approval/operation';

/** A login or an order that waits for the customer's approval on this phone, wherever it was started. */
export interface PendingRequest {
  readonly isOrder: boolean;
  /** Description of a login; empty for an order. */
  readonly text: string;
  /** Details of an order; empty for a login. */
  readonly rows: readonly DetailRow[];
  /** The authenticator's own message, which it needs again to answer the request. */
  readonly message: string;
}

/**
 * Whether the request is for the payment on the screen. False if the request has neither an amount nor an IBAN, or if
 * its amount can't be read.
 */
export function isSamePayment({ message }: PendingRequest, payment: Payment | undefined): boolean {
  const { [`${FIELD}importo`]: amount, [`${FIELD}iban`]: iban } = parse(message) as Record<string, unknown>;
  const isKnown = (value: unknown) => value != null && `${value}`.trim() !== '';
  return (
    !!payment &&
    (isKnown(amount) || isKnown(iban)) &&
    // An unreadable amount becomes NaN, which equals nothing, not even a missing amount.
    (!isKnown(amount) || (parseAmount(`${amount}`) ?? NaN) === payment.amount) &&
    (!isKnown(iban) || payment.ibans.some((shown) => isSameIban(shown, `${iban}`)))
  );
}

const FIELD = 'PNjson.';

/**
 * JSON with a field that starts with `FIELD` is an order, and so is JSON with other fields but no `resultCode`.
 * Anything else is a login.
 */
export function readRequest(message: string, texts: TranslateService): PendingRequest {
  const { resultCode, ...fields } = parse(message) as Record<string, unknown>;
  const order = Object.entries(fields);
  if (!order.some(([name]) => !resultCode || name.startsWith(FIELD))) {
    // A message with a `resultCode` only says that there is a login, and doesn't describe it.
    return { isOrder: false, text: resultCode ? '' : message, rows: [], message };
  }
  return {
    isOrder: true,
    text: '',
    rows: order.map(([name, value]) => {
      const text = (typeof value === 'object' && value ? JSON.stringify(value) : `${value ?? ''}`).trim();
      return {
        label: translate(texts, `vadereDadud.dispositiva.${name}`, name.replace(FIELD, '')),
        value: name === `${FIELD}op` ? translate(texts, `smartOtp.dispo.${text}`, text) : text,
        format: name === `${FIELD}iban` ? 'iban' : 'text',
      };
    }),
    message,
  };
}

function parse(text: string): object {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value ? value : {};
  } catch {
    return {};
  }
}
