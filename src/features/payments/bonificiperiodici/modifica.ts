import type { Condivisione } from '@/orders/order/order';
import { filled } from '@/orders/order/order-rows';
import { payloadOf } from '@/orders/oneclick/saved-order';
import type { Disposizione, Rata, StandingOrder } from './standing-order';

/** All that can change in an order that the bank has already; the rest is sent back as it is. */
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
  /** The change as it was taken, as JSON text; in it the people to notify are JSON text again. */
  readonly customData?: string | null;
}

/** `opened` is the order that the bank has, `typed` what the form says. */
export function toModifica(opened: StandingOrder, typed: StandingOrder): Modifica {
  const { importoBase, motivazioneOrdine, tabellaRate } = typed.disposizione ?? {};
  const before = opened.disposizione ?? {};
  const { codiceDisposizione, tipoDisposizione, dataFineDisposizione } = before;
  // Where the bank does not say which months were chosen, none would be paid any more.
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

/** What is to be approved: no more than the server says, and whom the order pays. */
export function fromChanged(opened: StandingOrder, { id, customData, ...answer }: Changed): StandingOrder {
  const { beneficiario, disposizione: before } = opened;
  const order: StandingOrder = {
    ...answer,
    id: typeof id === 'object' ? id?.codiceDisposizione : id,
    beneficiario: { anagrafica: beneficiario?.anagrafica, ...filled(answer.beneficiario ?? {}) },
  };
  const reason = answer.disposizione?.motivazioneOrdine;
  // The answer may still name the former one beside it.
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
 * The order after a change, which its answer need not tell whole: it can be printed, repeated and suspended. `checked` is
 * what was approved.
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
