import { Injectable } from '@angular/core';
import { today } from '../formats/dates';
import { ReadCache } from './read-cache';

/** These parameters contain dates, such as the last day of a list: they are out of date after midnight. */
const NAMES_DAYS = /Parametri|GlobalServices_getPostlogin/;

/** Reads kept for the session, each under its service's and method's name: "RubricaServices_getContatti". */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly cache = new ReadCache();

  /** Answers from the cache, or sends the request. Failures are not kept, and parameters only until midnight. */
  getCached<T>(
    key: string,
    request: () => Promise<T>,
    params?: object,
    id?: string | number,
  ): Promise<Readonly<T>> {
    const parts = [key, id, params && JSON.stringify(params), NAMES_DAYS.test(key) ? today() : undefined];
    return this.cache.read(parts.filter((part) => part !== undefined).join('_'), request);
  }

  /** At the end of a session. */
  resetCache(): void {
    this.cache.drop();
  }

  /** After an authorised order: balances, movements and lists are read again, parameters stay. */
  resetCacheDispositive(): void {
    // The last "_" is for getMovimentiParametri alone, without getMovimentiParametriCartaConto.
    this.cache.drop((key) => !/_getParametri|SaldoMovimentiServices_getMovimentiParametri_/.test(key));
  }

  /** Drops every read whose key contains the fragment. */
  resetCacheByKey(fragment: string): void {
    this.cache.drop((key) => key.includes(fragment));
  }
}
