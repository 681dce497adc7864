import { Injectable } from '@angular/core';
import { today } from '../formats/dates';
import { ReadCache } from './read-cache';

/** Reads kept for the session, each under its service's and method's name: "RubricaServices_getContatti". */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly cache = new ReadCache();
  private day = today();

  /** Answers from the cache, or with what the request brings; a failure is not kept. */
  getCached<T>(
    key: string,
    request: () => Promise<T>,
    params?: object,
    id?: string | number,
  ): Promise<Readonly<T>> {
    this.followDay();
    const parts = [key, id, params && JSON.stringify(params)];
    return this.cache.read(parts.filter((part) => part !== undefined).join('_'), request);
  }

  /** At the end of a session. */
  resetCache(): void {
    this.cache.drop();
  }

  /** After an authorised order: balances, movements and lists are read again, parameters stay. */
  resetCacheDispositive(): void {
    this.cache.drop(
      (key) => key !== 'SaldoMovimentiServices_getMovimentiParametri' && !key.includes('_getParametri'),
    );
  }

  /** Drops every read whose key contains the fragment. */
  resetCacheByKey(fragment: string): void {
    this.cache.drop((key) => key.includes(fragment));
  }

  /** Parameters name days: read before midnight, they would end every list without today. */
  private followDay(): void {
    if (this.day !== today()) {
      ['Parametri', 'GlobalServices_getPostlogin'].forEach((name) => this.resetCacheByKey(name));
    }
    this.day = today();
  }
}
