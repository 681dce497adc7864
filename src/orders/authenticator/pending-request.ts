import { TranslateService } from '@ngx-translate/core';
import { parseAmount } from '@/core/formats/money';
import { translate } from '@/core/utility/utility';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Payment } from '../approval/operation';

/** What waits for the customer's word on this phone: a login or an order that was begun somewhere. */
export interface PendingRequest {
  readonly isOrder: boolean;
  /** Of a login. */
  readonly text: string;
  /** Of an order. */
  readonly rows: readonly DetailRow[];
  /** As the authenticator gave it: it wants it back with the answer. */
  readonly message: string;
}

/**
 * Whether the request moves the money that the customer has on the screen. An amount or IBAN that cannot be read, or a
 * request that names neither, is another one.
 */
export function isSamePayment({ message }: PendingRequest, payment: Payment | undefined): boolean {
  const { [`${FIELD}importo`]: amount, [`${FIELD}iban`]: iban } = parse(message) as Record<string, unknown>;
  const isKnown = (value: unknown) => value != null && `${value}`.trim() !== '';
  const plain = (text: unknown) => `${text}`.replace(/\s/g, '').toUpperCase();
  return (
    !!payment &&
    (isKnown(amount) || isKnown(iban)) &&
    // One that cannot be read is like no other, not even like none.
    (!isKnown(amount) || (parseAmount(`${amount}`) ?? NaN) === payment.amount) &&
    (!isKnown(iban) || payment.ibans.some((shown) => plain(shown) === plain(iban)))
  );
}

const FIELD = 'PNjson.';

/**
 * JSON with such a field is an order, and so is any other that brings no `resultCode`. Whatever else there may be is a
 * login.
 */
export function readRequest(message: string, texts: TranslateService): PendingRequest {
  const { resultCode, ...fields } = parse(message) as Record<string, unknown>;
  const order = Object.entries(fields);
  if (!order.some(([name]) => !resultCode || name.startsWith(FIELD))) {
    // A login without words says no more than that it has been found.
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
