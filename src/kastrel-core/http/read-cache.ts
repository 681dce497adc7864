import { isDevMode } from '@angular/core';

/** Answers by key. A read that is under way when its key is dropped leaves nothing behind. */
export class ReadCache {
  private readonly answers = new Map<string, unknown>();
  private readonly reads = new Set<{ readonly key: string }>();

  /** The stored answer, else a new one. No value, false, zero and an empty text count as not stored. */
  async read<T>(key: string, request: () => Promise<T>, reload = false): Promise<Readonly<T>> {
    const stored = this.answers.get(key);
    if (stored && !reload) {
      return stored as T;
    }
    const read = { key };
    this.reads.add(read);
    try {
      const answer = await request();
      if (isDevMode()) {
        freeze(answer);
      }
      if (this.reads.has(read)) {
        this.answers.set(key, answer);
      }
      return answer;
    } finally {
      this.reads.delete(read);
    }
  }

  drop(isStale: (key: string) => boolean = () => true): void {
    for (const key of this.answers.keys()) {
      if (isStale(key)) this.answers.delete(key);
    }
    for (const read of this.reads) {
      if (isStale(read.key)) this.reads.delete(read);
    }
  }
}

/** All readers share one answer: whoever writes into it finds out before the app is released. */
function freeze(value: unknown): void {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(freeze);
  }
}
