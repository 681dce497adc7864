import { HttpRequest } from '@angular/common/http';
import type { Rapporto } from '../../kastrel-core/session/types';
import type { AccountBook } from './account-book';
import type { DemoRequest } from './demo-part';

type Fields = Readonly<Record<string, unknown>>;

interface Made {
  /** Of its record. */
  readonly type: string;
  readonly request: Fields;
  readonly account?: Rapporto;
}

/** The account that a request is about, its number, and what is to be done with it. */
const ADDRESS = /\/hbws\/.*?(?:\/rapporti\/([^/]+))?\/\w*richieste(?:\/(\d+)(?:\/(\w+))?)?$/i;

/**
 * What the customer asks of the older services during the visit: each request is read back as it was sent, and paid
 * once it is confirmed.
 */
export class LegacyRequests {
  /** By their number, which no order of the files has. */
  private readonly made = new Map<number, Made>();
  private lastId = 417000;

  constructor(
    /** By the type of their record. */
    private readonly kinds: Readonly<Record<string, DemoRequest>>,
    private readonly book: AccountBook,
    private readonly accounts: () => Promise<readonly Rapporto[]>,
  ) {}

  /** Nothing when it is about something else, or about a request made from nothing: a file says what that is. */
  async answer({ method, url, body }: HttpRequest<unknown>): Promise<unknown> {
    const [isRequest, account, number, action = ''] = ADDRESS.exec(url) ?? [];
    if (!isRequest) return undefined;
    if (!number) return method === 'POST' ? this.make(body as Fields | null, account) : undefined;
    const made = this.made.get(Number(number));
    if (method === 'GET') return made && { [made.type]: made.request };
    if (made && action.startsWith('autorizza')) {
      // Who confirms twice pays once.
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
