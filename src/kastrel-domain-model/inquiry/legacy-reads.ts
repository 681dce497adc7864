import { Injectable, inject } from '@angular/core';
import { BaseApi, Query } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { withField } from '../../kastrel-core/http/with-field';
import { serverResultToArray } from '../../kastrel-core/utility/lists';

/**
 * What the older services tell. They hand every record over under the name of its type. Answers are kept for the
 * session under the name of their service and method, unless there is none:
 *
 *     this.reads.list<LegacyAccount>('NorvelRicaricaServices_getRapporti', `${PATH}/rapporti`, ACCOUNT);
 */
@Injectable({ providedIn: 'root' })
export class LegacyReads {
  private readonly cache = inject(CacheService);
  private readonly endpoint = inject(Endpoint);
  private readonly rest = inject(BaseApi);

  /** Of one item they send that alone, of none nothing. */
  async list<T>(name: string | null, path: string, type: string, query?: Query): Promise<readonly T[]> {
    const read = () => this.rest.doGet<unknown>(this.address(path), query);
    return serverResultToArray<T>(await this.keep(name, read, path, query), type);
  }

  /** Rejects when the answer holds none. */
  async record<T>(name: string | null, path: string, type: string, query?: Query): Promise<T> {
    const read = () =>
      withField(this.rest.doGet<Readonly<Record<string, T>>>(this.address(path), query), type);
    return (await this.keep(name, read, path, query))[type]!;
  }

  document(path: string, query?: Query): Promise<ArrayBuffer> {
    return this.rest.readDocument(this.address(path), query);
  }

  private keep<T>(name: string | null, read: () => Promise<T>, path: string, query?: Query): Promise<T> {
    return name ? this.cache.getCached(name, read, query, path) : read();
  }

  private address(path: string): string {
    return this.endpoint.getCurrentEndpoint().tradingUrl + path;
  }
}
