import { TranslateService } from '@ngx-translate/core';
import { translate } from '@/core/utility/utility';
import { DetailRow } from '@/kit/elements/rows/detail-rows';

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

const FIELD = 'PNjson.';

/** An order comes as JSON whose fields begin like that; whatever else there may be is a login. */
export function readRequest(message: string, texts: TranslateService): PendingRequest {
  const fields = Object.entries(parse(message));
  const order = fields.filter(([name]) => name.startsWith(FIELD));
  if (!order.length) {
    // A login without words says no more than that it has been found.
    return { isOrder: false, text: fields.length ? '' : message, rows: [], message };
  }
  return {
    isOrder: true,
    text: '',
    rows: order.map(([name, value]) => {
      const text = `${value ?? ''}`.trim();
      return {
        label: translate(texts, `vadereDadud.dispositiva.${name}`, name.slice(FIELD.length)),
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
