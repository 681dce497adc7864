import { HttpRequest } from '@angular/common/http';

type Item = Readonly<Record<string, unknown>>;

/** An item has the account that pays in one of these places. */
function accountOf({ contoAddebito, codiceRapporto, ordinante }: Item): unknown {
  const payer = ordinante as Item | undefined;
  return (
    contoAddebito ?? codiceRapporto ?? payer?.['codiceRapporto'] ?? payer?.['contoAddebito'] ?? ordinante
  );
}

/** What an item is looked for by, and how it says it. */
const LOOKED_FOR: Readonly<Record<string, (item: Item) => unknown>> = {
  codiceRapporto: accountOf,
  motivazionePagamento: ({ motivazionePagamento }) => motivazionePagamento,
  tipologia: ({ tipologia }) => tipologia,
  codiceBiller: ({ codiceBiller }) => codiceBiller,
};

/**
 * The drafts, sent orders and one-click operations that the customer saves, sends, changes and deletes during the
 * visit; the files stay as they are.
 */
export class ChangedLists {
  /** By the address of the list and number; nothing in the place of a deleted one. */
  private readonly changed = new Map<string, Map<string, Item | null>>();
  private lastId = 731100;

  /** `answer` is what the files say. Nothing when the request is not about such a list. */
  answer({ method, urlWithParams, body }: HttpRequest<unknown>, answer: unknown): unknown {
    const [address = '', query] = urlWithParams.split('?');
    const [, list, kind, number] =
      /^(.*\/(bozze|inviati|operazionioneclick))(?:\/([^/]+))?$/.exec(address) ?? [];
    // What is not a draft comes into its list, or changes there, when it is authorised.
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

  /** As the newest of its list; nothing deletes it. */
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
