import { HttpRequest } from '@angular/common/http';
import type { Rapporto } from '@/core/session/types';
import type { AccountBook } from './account-book';
import type { DemoRequest } from './demo-part';

type Fields = Readonly<Record<string, unknown>>;

interface Made {
  /** Type of its record. */
  readonly type: string;
  readonly request: Fields;
  readonly account?: Rapporto;
}

/** Matches the account in the address of a request, the number of the request, and what is to be done with it. */
const ADDRESS = /\/hbws\/.*?(?:\/rapporti\/([^/]+))?\/\w*richieste(?:\/(\d+)(?:\/(\w+))?)?$/i;

/**
 * The requests that a visitor of the demo sends to the older services: each one is read back as it was sent, and paid
 * when it is confirmed.
 */
export class LegacyRequests {
  /** By their number; orders of the files have others. */
  private readonly made = new Map<number, Made>();
  private lastId = 417000;

  constructor(
    /** By the type of their record. */
    private readonly kinds: Readonly<Record<string, DemoRequest>>,
    private readonly book: AccountBook,
    private readonly accounts: () => Promise<readonly Rapporto[]>,
  ) {}

  /** Undefined for anything else, and for requests that were sent without a record: a file answers those. */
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
