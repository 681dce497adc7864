import { HttpRequest } from '@angular/common/http';

type Item = Readonly<Record<string, unknown>>;

/** Account that pays. Its field depends on the kind of order. */
function accountOf({ contoAddebito, codiceRapporto, ordinante }: Item): unknown {
  const payer = ordinante as Item | undefined;
  return (
    contoAddebito ?? codiceRapporto ?? payer?.['codiceRapporto'] ?? payer?.['contoAddebito'] ?? ordinante
  );
}

/** Query parameters that filter a list, and how to read their value from an item. */
const LOOKED_FOR: Readonly<Record<string, (item: Item) => unknown>> = {
  codiceRapporto: accountOf,
  motivazionePagamento: ({ motivazionePagamento }) => motivazionePagamento,
  tipologia: ({ tipologia }) => tipologia,
  codiceBiller: ({ codiceBiller }) => codiceBiller,
};

/**
 * Drafts, sent orders and one-click operations that the customer saves, sends, changes or deletes in this visit. The
 * demo files stay as they are.
 */
export class ChangedLists {
  /** Changed items by the list's address and the item's id; null for a deleted item. */
  private readonly changed = new Map<string, Map<string, Item | null>>();
  private lastId = 731100;

  /** The response with this visit's changes, or undefined to keep `answer`, the response of the demo files. */
  answer({ method, urlWithParams, body }: HttpRequest<unknown>, answer: unknown): unknown {
    const [address = '', query] = urlWithParams.split('?');
    const [, list, kind, number] =
      /^(.*\/(bozze|inviati|operazionioneclick))(?:\/([^/]+))?$/.exec(address) ?? [];
    // New orders and one-click operations, and changed orders, are only stored once they are authorised.
    const waits = method === 'POST' ? kind !== 'bozze' : method === 'PUT' && kind === 'inviati';
    if (!list || waits) {
      return undefined;
    }
    const changed = this.changed.get(list);
    if (method === 'GET') {
      return number ? changed?.get(number) : inList(changed, answer, new URLSearchParams(query));
    }
    const id = number ?? ++this.lastId;
    const item = method === 'DELETE' ? null : { ...(body as Item), id: Number(id) };
    this.keep(list, id, item);
    return item ?? answer;
  }

  /** Stores the item as the newest of its list. Null deletes it. */
  keep(list: string, id: unknown, item: Item | null): void {
    const changed = this.changed.get(list) ?? new Map<string, Item | null>();
    changed.delete(String(id));
    this.changed.set(list, changed.set(String(id), item));
  }
}

function inList(
  changed: ReadonlyMap<string, Item | null> = new Map(),
  answer: unknown,
  asked: URLSearchParams,
): Item[] {
  const known = (Array.isArray(answer) ? (answer as Item[]) : []).filter(
    ({ id }) => !changed.has(String(id)),
  );
  return [...[...changed.values()].reverse(), ...known].filter(
    (item): item is Item =>
      !!item &&
      Object.entries(LOOKED_FOR).every(([name, read]) => {
        const values = asked.getAll(name);
        return !values.length || read(item) === undefined || values.includes(String(read(item)));
      }),
  );
}
