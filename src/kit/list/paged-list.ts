import { computed, signal } from '@angular/core';
import { latest } from '@/core/async/latest';
import { logError } from '@/core/utility/log-error';
import type { Reloadable } from './loadable';

export interface Page<Item> {
  readonly items: readonly Item[];
  readonly isLast: boolean;
}

/** What a `list-end` shows below the items. */
export type ListEndState = 'reading' | 'more' | 'failed' | 'complete';

/**
 * A list that the server sends page by page. `search` starts it anew. Further pages repeat the same search, even if the
 * customer has edited the form since, and responses to an earlier search are dropped.
 *
 *     protected readonly quotes = new PagedList(async (text: string, page: number) => {
 *       const items = await this.services.getStockQuotes(text, page);
 *       return { items, isLast: items.length < PAGE };
 *     });
 *
 *     <item-list [list]="quotes" … />
 *     <list-end [list]="quotes" />
 */
export class PagedList<Query, Item> implements Reloadable<readonly Item[]> {
  private query!: Query;
  private readonly pages = signal<readonly Page<Item>[]>([]);
  readonly state = signal<ListEndState>('reading');
  /** Undefined before the first page. */
  readonly value = computed(() =>
    this.pages().length ? this.pages().flatMap(({ items }) => items) : undefined,
  );
  /** Only true if the first page failed. */
  readonly failed = computed(() => this.state() === 'failed' && !this.value());

  private readonly next: () => Promise<void>;

  constructor(
    /** Pages are counted from 1; `known` holds the items of the earlier pages. */
    read: (query: Query, page: number, known: readonly Item[]) => Promise<Page<Item>>,
  ) {
    const next = async () => {
      try {
        return await read(this.query, this.pages().length + 1, this.value() ?? []);
      } catch (error) {
        logError('A page of a list could not be read', error);
        return undefined;
      }
    };
    this.next = latest(next, { set: (page) => this.add(page) });
  }

  async search(query: Query): Promise<void> {
    this.query = query;
    this.pages.set([]);
    this.state.set('reading');
    await this.next();
  }

  /** Loads the next page, or repeats the one that failed. Only one page loads at a time. */
  async more(): Promise<void> {
    if (this.state() === 'more' || this.state() === 'failed') {
      this.state.set('reading');
      await this.next();
    }
  }

  again(): Promise<void> {
    return this.more();
  }

  private add(page: Page<Item> | undefined): void {
    if (page) this.pages.update((pages) => [...pages, page]);
    this.state.set(!page ? 'failed' : page.isLast ? 'complete' : 'more');
  }
}
