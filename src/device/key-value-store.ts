import { Injectable } from '@angular/core';

const PREFIX = 'kastrel_';

/** The plain, unencrypted store of the web view. Values keep their types. */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private readonly items = openStorage();

  /** Null if there is no value under the key. */
  get(key: string): unknown {
    const text = this.items[PREFIX + key];
    return text === undefined ? null : parseJson(text);
  }

  set(key: string, value: unknown): void {
    this.items[PREFIX + key] = JSON.stringify(value ?? null);
  }

  remove(key: string): void {
    delete this.items[PREFIX + key];
  }

  keys(): string[] {
    return Object.keys(this.items)
      .filter((key) => key.startsWith(PREFIX))
      .map((key) => key.slice(PREFIX.length));
  }
}

/** Parses JSON. Any other text is returned as it is. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** If the browser blocks its store, values last until the page closes. */
function openStorage(): Record<string, string> {
  try {
    return localStorage;
  } catch {
    return {};
  }
}
