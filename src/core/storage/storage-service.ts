import { Injectable, inject } from '@angular/core';
import { KeyValueStore, parseJson } from '@/device/key-value-store';
import { SecureStore } from '@/device/secure-store';
import { LS_KEYS } from './consts';

/** Begins every value that the secure store holds as JSON. */
const JSON_MARK = 'json:';

/** Too long for the secure store, and no secret: the bank's texts and the customer's picture stay in the plain one. */
const isPlain = (key: string) => ['it', 'en', 'de', LS_KEYS.LS_IMAGE_PROFILE].includes(key);

/** Earlier versions stored the values under these keys as JSON text: they are parsed when they are read. */
const ONCE_TEXTS = ['privacy-trasparenza'];

/**
 * What the app keeps on the device: in the phone's secure store or, where there is none, in the plain one.
 * A value comes back with the type it was stored with.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly plain = inject(KeyValueStore);
  private readonly secure = inject(SecureStore, { optional: true });
  private moved?: Promise<void>;

  /** Null when nothing stands under the key or it cannot be read. */
  async getItem<T = unknown>(key: string): Promise<T | null> {
    try {
      await this.ready();
      const text = isPlain(key) ? null : await this.secure?.read(key);
      // A value that could not be moved yet still stands in the plain store.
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

  /** Moves what an earlier version of the app kept in the plain store. What fails now is tried at the next start. */
  private async move(secure: SecureStore): Promise<void> {
    if (this.plain.get('isSecureEnabled')) {
      // That version has copied it all already, and left behind what has been out of date since.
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

/** Earlier versions kept a text as it is, and never a number: the digits of a user code are a text. */
function decode(text: string): unknown {
  if (text.startsWith(JSON_MARK)) {
    return JSON.parse(text.slice(JSON_MARK.length));
  }
  return /^(true|false|null|[[{].*)$/s.test(text) ? parseJson(text) : text;
}
