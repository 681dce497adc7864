import { HttpRequest } from '@angular/common/http';
import type { Rapporto } from '@/core/session/types';
import type { AccountBook } from './account-book';
import type { DemoRequest } from './demo-part';

type Fields = Readonly<Record<string, unknown>>;

interface Made {
  /** Record type of the request. */
  readonly type: string;
  readonly request: Fields;
  readonly account?: Rapporto;
}

/** Captures the account id, the request's id and the action in an address. */
const ADDRESS = /\/hbws\/.*?(?:\/rapporti\/([^/]+))?\/\w*richieste(?:\/(\d+)(?:\/(\w+))?)?$/i;

/**
 * Requests that a visitor of the demo sends to the older services. They can be read again until the visitor confirms
 * them. Payments are booked then.
 */
export class LegacyRequests {
  /** By request id. The requests of the demo files aren't included. */
  private readonly made = new Map<number, Made>();
  private lastId = 417000;

  constructor(
    /** By record type. */
    private readonly kinds: Readonly<Record<string, DemoRequest>>,
    private readonly book: AccountBook,
    private readonly accounts: () => Promise<readonly Rapporto[]>,
  ) {}

  /** Undefined if a file has to answer, for example if the visitor reads a request that isn't in `made`. */
  async answer({ method, url, body }: HttpRequest<unknown>): Promise<unknown> {
    const [isRequest, account, number, action = ''] = ADDRESS.exec(url) ?? [];
    if (!isRequest) return undefined;
    if (!number) return method === 'POST' ? this.make(body as Fields | null, account) : undefined;
    const made = this.made.get(Number(number));
    if (method === 'GET') return made && { [made.type]: made.request };
    if (made && action.startsWith('autorizza')) {
      // A second confirmation must not pay again.
      this.made.delete(Number(number));
      await this.pay(made);
    }
    return made?.request ?? {};
  }

  private async make(body: Fields | null, owner?: string): Promise<number> {
    const idRichiesta = ++this.lastId;
    const [[type, sent] = []] = Object.entries(body ?? {});
    const account = (await this.accounts()).find(({ id }) => `${id}` === owner);
    const more = this.kinds[type ?? '']?.complete(sent as never, account!);
    const request = { ...(sent as Fields), ...more, idRichiesta };
    if (type) this.made.set(idRichiesta, { type, request, account });
    return idRichiesta;
  }

  private async pay({ type, request, account }: Made): Promise<void> {
    const { functionCode, toOrder } = this.kinds[type] ?? {};
    if (!functionCode || !toOrder) return;
    const accounts = await this.accounts();
    this.book.pay(functionCode, toOrder(request as never, account!, accounts), accounts);
  }
}
