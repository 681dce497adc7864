import { Injectable } from '@angular/core';
import { today } from '../formats/dates';
import { ReadCache } from './read-cache';

/** Reads kept for the session, each under its service's and method's name: "RubricaServices_getContatti". */
@Injectable({ providedIn: 'root' })
export class CacheService {
  /** What an order may change: balances, movements, lists. */
  private readonly reads = new ReadCache();
  private readonly parameters = new ReadCache();
  /** An order may have gone out, and the bank may list it later: nothing that it may change is kept. */
  private isInDoubt = false;

  /**
   * Answers from the cache, or sends the request. Failures are not kept, and answers until the next order. What is out
   * of date after midnight, too, has the day for its `id`.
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

  /** The same for parameters: they outlast an order, but contain dates, such as the last day of a list. */
  getParameters<T>(key: string, request: () => Promise<T>, id?: string | number): Promise<Readonly<T>> {
    return this.parameters.read(join(key, id, today()), request);
  }

  resetCache(): void {
    this.reads.drop();
    this.parameters.drop();
  }

  /** For the next customer. */
  endSession(): void {
    this.resetCache();
    this.isInDoubt = false;
  }

  /** After an authorised order: balances, movements and lists are read again, parameters stay. */
  resetCacheDispositive(): void {
    this.reads.drop();
  }

  /** Nobody knows whether an order went out: until the session ends, each look for it asks the bank. */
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
