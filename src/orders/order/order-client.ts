import { inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { rejectBody } from '@/core/http/failure';
import { onlyList } from '@/core/http/only-list';
import { withField } from '@/core/http/with-field';
import { Order, OrderParameters } from './order';

export type OrderQuery = Readonly<Record<string, string | number | readonly string[] | null | undefined>>;

/** A list that couldn't be loaded is undefined. */
export interface Shortcuts<O> {
  readonly inviati?: readonly O[];
  readonly bozze?: readonly O[];
}

/**
 * REST client for one kind of order. `path` is the common part of its addresses, `name` the prefix of its cache keys.
 */
export class OrderClient<P extends OrderParameters, O extends Order> {
  protected readonly rest = inject(BaseApi);
  protected readonly cache = inject(CacheService);
  protected readonly path: string;

  constructor(
    private readonly name: string,
    path: string,
  ) {
    this.path = KDM_CONSTS.ABI_USER_URL_PREFIX + path;
  }

  getParametri(): Promise<P> {
    return this.cache.getParameters(`${this.name}_getParametri`, () =>
      withField(this.rest.doGet<P>(`${this.path}/parametri`), 'rapporti').catch(rejectBody),
    );
  }

  getInviati(query: OrderQuery): Promise<readonly O[]> {
    return this.list('inviati', 'getInviati', query);
  }

  getBozze(query: OrderQuery): Promise<readonly O[]> {
    return this.list('bozze', 'getBozze', query);
  }

  /** Loads the lists for which there is a query in `sent` or `drafts`. If one of them fails, the other still loads. */
  async getInviatiBozze(query: OrderQuery, sent?: OrderQuery, drafts?: OrderQuery): Promise<Shortcuts<O>> {
    const [inviati, bozze] = await Promise.allSettled([
      sent ? this.getInviati({ ...query, ...sent }) : [],
      drafts ? this.getBozze({ ...query, ...drafts }) : [],
    ]);
    const listOf = (read: PromiseSettledResult<readonly O[]>) =>
      read.status === 'fulfilled' && Array.isArray(read.value)
        ? read.value.filter((order) => order != null)
        : undefined;
    return { inviati: listOf(inviati), bozze: listOf(bozze) };
  }

  /** Resolves with the order as completed by the server, including the id to authorise. */
  validate(order: O): Promise<O> {
    return this.rest.doPost<O>(`${this.path}/controllo`, order).catch(rejectBody);
  }

  salvaBozza(order: O): Promise<O> {
    return this.draftWrite(this.rest.doPost<O>(`${this.path}/bozze`, order));
  }

  aggiornaBozza(order: O): Promise<O> {
    return this.draftWrite(this.rest.doPut<O>(`${this.draft(order.id)}`, order));
  }

  eliminaBozza({ id }: O, query?: OrderQuery): Promise<unknown> {
    return this.draftWrite(this.rest.doDelete(this.draft(id), query));
  }

  private draft(id: Order['id']): string {
    return `${this.path}/bozze/${encodeURIComponent(String(id))}`;
  }

  private list(resource: string, method: string, query: OrderQuery): Promise<readonly O[]> {
    return this.cache.getCached(
      `${this.name}_${method}`,
      () => onlyList(this.rest.doGet<O[]>(`${this.path}/${resource}`, query)).catch(rejectBody),
      query,
    );
  }

  /**
   * Makes the lists of drafts load again, even after a failure: the draft may have changed although the response was
   * lost.
   */
  private draftWrite<T>(write: Promise<T>): Promise<T> {
    return write.catch(rejectBody).finally(() => this.cache.resetCacheByKey(`${this.name}_getBozze`));
  }
}
