import { Injectable } from '@angular/core';
import { today } from '../formats/dates';
import { ReadCache } from './read-cache';

/**
 * Responses cached for the session. A key consists of the service's and the method's name:
 * "RubricaServices_getContatti".
 */
@Injectable({ providedIn: 'root' })
export class CacheService {
  /** Data that an order may change: balances, movements, lists. */
  private readonly reads = new ReadCache();
  private readonly parameters = new ReadCache();
  /** An order's outcome is unknown, and the bank may list it late. Data that the order may change aren't cached. */
  private isInDoubt = false;

  /**
   * Returns the cached response, or sends the request. Failures aren't cached, and orders clear the cache. For data
   * that also become stale at midnight, pass the day as `id`.
   */
  async getCached<T>(
    key: string,
    request: () => Promise<T>,
    params?: object,
    id?: string | number,
  ): Promise<Readonly<T>> {
    const name = join(key, id, params && JSON.stringify(params));
    const answer = await this.reads.read(name, request);
    if (this.isInDoubt) this.reads.drop((other) => other === name);
    return answer;
  }

  /** Like `getCached`, but kept after an order. Stale at midnight, because parameters contain dates. */
  getParameters<T>(key: string, request: () => Promise<T>, id?: string | number): Promise<Readonly<T>> {
    return this.parameters.read(join(key, id, today()), request);
  }

  resetCache(): void {
    this.reads.drop();
    this.parameters.drop();
  }

  /** Clears everything for the next customer. */
  endSession(): void {
    this.resetCache();
    this.isInDoubt = false;
  }

  /** After an approved order: balances, movements and lists are read again, parameters stay. */
  resetCacheDispositive(): void {
    this.reads.drop();
  }

  /**
   * An order's outcome is unknown: until the session ends, data that the order may change are always read from the
   * bank.
   */
  doubt(): void {
    this.resetCacheDispositive();
    this.isInDoubt = true;
  }

  /** Drops every read whose key contains the fragment. */
  resetCacheByKey(fragment: string): void {
    for (const cache of [this.reads, this.parameters]) {
      cache.drop((key) => key.includes(fragment));
    }
  }
}

const join = (...parts: readonly (string | number | undefined)[]) =>
  parts.filter((part) => part !== undefined).join('_');
