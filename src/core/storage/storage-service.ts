import { Injectable, inject } from '@angular/core';
import { KeyValueStore, parseJson } from '@/device/key-value-store';
import { SecureStore } from '@/device/secure-store';
import { LS_KEYS } from './consts';

/** Prefix of every value that the secure store holds as JSON. */
const JSON_MARK = 'json:';

/**
 * The bank's texts and the customer's picture stay in the plain store: they are too long for the secure one, and not
 * secret.
 */
const isPlain = (key: string) => ['it', 'en', 'de', LS_KEYS.LS_IMAGE_PROFILE].includes(key);

/** Earlier versions stored the values of these keys as JSON text. They are parsed when read. */
const ONCE_TEXTS = ['privacy-trasparenza'];

/**
 * Stores values on the device: in the phone's secure store or, if there is none, in the plain one. Values keep their
 * type.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly plain = inject(KeyValueStore);
  private readonly secure = inject(SecureStore, { optional: true });
  private moved?: Promise<void>;

  /** Null if there is no value, or it can't be read. */
  async getItem<T = unknown>(key: string): Promise<T | null> {
    try {
      await this.ready();
      const text = isPlain(key) ? null : await this.secure?.read(key);
      // A value that couldn't be moved yet is still in the plain store.
      const value = text == null ? this.plain.get(key) : decode(text);
      return (typeof value === 'string' && ONCE_TEXTS.includes(key) ? parseJson(value) : value) as T | null;
    } catch (error) {
      console.error(`"${key}" could not be read`, error);
      return null;
    }
  }

  /** Rejects when the value cannot be written. */
  async setItem(key: string, value: unknown): Promise<void> {
    await this.ready();
    if (this.secure && !isPlain(key)) {
      await this.secure.write(key, encode(value));
      this.plain.remove(key);
    } else {
      this.plain.set(key, value);
    }
  }

  async removeItem(key: string): Promise<void> {
    await this.ready();
    this.plain.remove(key);
    await this.secure
      ?.remove(key)
      .catch((error: unknown) => console.error(`"${key}" could not be removed`, error));
  }

  private async ready(): Promise<void> {
    if (this.secure) {
      await (this.moved ??= this.move(this.secure));
    }
  }

  /** Moves the values that an earlier version kept in the plain store. If that fails, the next start tries again. */
  private async move(secure: SecureStore): Promise<void> {
    if (this.plain.get('isSecureEnabled')) {
      // The earlier version that set this flag has already copied all values. Those it left behind are stale.
      this.plain.keys().forEach((key) => this.plain.remove(key));
    }
    try {
      for (const key of this.plain.keys().filter((key) => !isPlain(key))) {
        await secure.write(key, encode(this.plain.get(key)));
        this.plain.remove(key);
      }
    } catch (error) {
      console.error('STORAGESERVICE - not everything could be moved to the secure store', error);
    }
  }
}

const encode = (value: unknown) => JSON_MARK + JSON.stringify(value ?? null);

/** Earlier versions stored texts unchanged, and never numbers: digits, such as a user code, are a text. */
function decode(text: string): unknown {
  if (text.startsWith(JSON_MARK)) {
    return JSON.parse(text.slice(JSON_MARK.length));
  }
  return /^(true|false|null|[[{].*)$/s.test(text) ? parseJson(text) : text;
}
