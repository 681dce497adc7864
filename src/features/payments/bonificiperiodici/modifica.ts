import type { Condivisione } from '@/orders/order/order';
import { filled } from '@/orders/order/order-rows';
import { payloadOf } from '@/orders/oneclick/saved-order';
import type { Disposizione, Rata, StandingOrder } from './standing-order';

/** A change to an existing order: the fields that can change, and those that the server needs with them. */
export interface Modifica {
  readonly codiceDisposizione: string | number | null | undefined;
  readonly codiceRapporto: string | number | null | undefined;
  readonly condivisione?: readonly Condivisione[];
  readonly importo?: number | null;
  readonly codiceIban?: string | null;
  readonly causale?: string | null;
  readonly dataFineDisposizione?: string | null;
  readonly tabellaRate?: readonly Rata[] | null;
}

/** The server's answer to a change. */
export interface Changed extends Omit<StandingOrder, 'id'> {
  readonly id?: StandingOrder['id'] | { readonly codiceDisposizione?: string | number | null };
  /** The accepted change as JSON text, in which the people to notify are JSON text again. */
  readonly customData?: string | null;
}

/** `opened` is the existing order, `typed` the order made from the form. */
export function toModifica(opened: StandingOrder, typed: StandingOrder): Modifica {
  const { importoBase, motivazioneOrdine, tabellaRate } = typed.disposizione ?? {};
  const before = opened.disposizione ?? {};
  const { codiceDisposizione, tipoDisposizione, dataFineDisposizione } = before;
  // If the bank doesn't return the order's months, send none: an empty list would stop all payments.
  const isUnknown = before.tipoPeriodo === 'V' && !before.tabellaRate && !tabellaRate?.length;
  return {
    codiceDisposizione,
    codiceRapporto: typed.ordinante?.contoAddebito,
    condivisione: typed.condivisione,
    importo: importoBase,
    codiceIban: typed.beneficiario?.codiceIban,
    causale: motivazioneOrdine,
    ...(tipoDisposizione === 'S' && { dataFineDisposizione }),
    ...(!isUnknown && { tabellaRate }),
  };
}

/** The change to approve: what the server has confirmed, plus the payee's name and the order's kind of duration. */
export function fromChanged(opened: StandingOrder, { id, customData, ...answer }: Changed): StandingOrder {
  const { beneficiario, disposizione: before } = opened;
  const order: StandingOrder = {
    ...answer,
    id: typeof id === 'object' ? id?.codiceDisposizione : id,
    beneficiario: { anagrafica: beneficiario?.anagrafica, ...filled(answer.beneficiario ?? {}) },
  };
  const reason = answer.disposizione?.motivazioneOrdine;
  // Set `causale`, because the answer may still hold the former reason in `descrizioneMotivazioneOrdine`.
  if (!customData) return reason ? { ...order, causale: reason } : order;
  const taken = payloadOf(customData) as Omit<Modifica, 'condivisione'> & { readonly condivisione?: unknown };
  const people = Object.values(payloadOf(taken.condivisione)) as Condivisione[];
  const disposizione: Disposizione = {
    importoBase: taken.importo,
    motivazioneOrdine: taken.causale,
    tabellaRate: taken.tabellaRate,
    tipoDisposizione: before?.tipoDisposizione,
    dataFineDisposizione: taken.dataFineDisposizione,
  };
  return {
    ...order,
    causale: taken.causale,
    condivisione: people,
    disposizione,
    beneficiario: { anagrafica: beneficiario?.anagrafica, codiceIban: taken.codiceIban },
  };
}

/**
 * The complete order after a change, so that it can be printed, repeated and suspended: the server's answer may lack
 * fields. `checked` is the change that was approved.
 */
export function afterChange(opened: StandingOrder, checked: StandingOrder, answer: Changed): StandingOrder {
  const order = fromChanged(opened, answer);
  return {
    ...checked,
    ...order,
    id: order.id ?? checked.id,
    ordinante: { ...opened.ordinante, ...filled(order.ordinante ?? {}) },
    beneficiario: { ...checked.beneficiario, ...filled(order.beneficiario ?? {}) },
    disposizione: {
      ...opened.disposizione,
      ...filled(checked.disposizione ?? {}),
      ...filled(order.disposizione ?? {}),
    },
  };
}
