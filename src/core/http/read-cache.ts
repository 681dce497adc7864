import { isDevMode } from '@angular/core';

/** Responses by key. If a key is dropped during its read, that response isn't stored. */
export class ReadCache {
  private readonly answers = new Map<string, unknown>();
  /** Pending requests: further reads of the same key wait for the same response. */
  private readonly reads = new Map<string, Promise<unknown>>();

  /** Returns the stored response, or sends the request. Null, false, zero and an empty text count as not stored. */
  async read<T>(key: string, request: () => Promise<T>, reload = false): Promise<Readonly<T>> {
    const known = !reload && (this.answers.get(key) || this.reads.get(key));
    if (known) {
      return known as T;
    }
    const read = request();
    this.reads.set(key, read);
    const isWanted = () => this.reads.get(key) === read;
    try {
      const answer = await read;
      if (isDevMode()) {
        freeze(answer);
      }
      if (isWanted()) {
        this.answers.set(key, answer);
      }
      return answer;
    } finally {
      if (isWanted()) {
        this.reads.delete(key);
      }
    }
  }

  drop(isStale: (key: string) => boolean = () => true): void {
    for (const kept of [this.answers, this.reads]) {
      for (const key of kept.keys()) {
        if (isStale(key)) kept.delete(key);
      }
    }
  }
}

/** All readers share one response. Freezing it in development exposes code that changes it. */
function freeze(value: unknown): void {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(freeze);
  }
}
