import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService, TranslationObject } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Endpoint } from '../http/endpoint';
import { LoadingService } from '../async/loading-service';
import { StorageService } from '../storage/storage-service';
import { IstitutoService } from './istituto-service';
import { LANGUAGES, TextParts } from './text-parts';
import { NO_TEXTS_NOTICE, TextSource } from './text-source';

const isTexts = (value: unknown): value is TranslationObject => typeof value === 'object' && value !== null;

/**
 * Adds `texts` to `shown`, each under its full dotted key. Where the app has a text and the bank a group of texts, or
 * the other way round, both stay. An empty text never replaces another.
 */
function lay(texts: TranslationObject, shown: TranslationObject, path = ''): void {
  for (const [name, text] of Object.entries(texts)) {
    const key = path + name;
    if (isTexts(text)) lay(text, shown, `${key}.`);
    // Values of any other type are ignored.
    else if (typeof text === 'string' && (text || !(key in shown))) shown[key] = text;
  }
}

/**
 * Texts from the bank's translation service. They are stored on the device, so that the next start shows them at once
 * and updates them when the service responds. The app's own texts fill in for keys that the service doesn't know or
 * leaves empty.
 */
@Injectable({ providedIn: 'root' })
export class KastrelLoader implements TextSource {
  private readonly http = inject(HttpClient);
  private readonly translate = inject(TranslateService);
  private readonly endpoint = inject(Endpoint);
  private readonly istituto = inject(IstitutoService);
  private readonly storage = inject(StorageService);
  private readonly loading = inject(LoadingService);
  private readonly showNotice = inject(NO_TEXTS_NOTICE);
  private readonly own = inject(TextParts);

  private readonly texts = new Map<string, TranslationObject>();
  /** Bank and brand of the latest request for texts. */
  private owner?: string;
  /**
   * Time of the first request for this bank and brand. Until `windowLength` has passed, their stored texts needn't be
   * requested again.
   */
  private windowStart?: number;
  private windowLength = 0;
  /**
   * Languages whose texts have arrived since the bank or brand changed. Stored texts in any other language may belong
   * to another bank or brand. Undefined before the first change.
   */
  private answered?: Set<string>;
  private notice?: Promise<unknown>;
  /** The service has failed, and is asked again with the next screen. */
  private isOwed = false;

  async load(language: string): Promise<void> {
    this.followOwner();
    const [stored] = await Promise.all([this.storage.getItem(language), this.own.load(language)]);
    if (isTexts(stored)) {
      this.show(language, stored);
      const isForeign = this.answered?.has(language) === false;
      if (isForeign || this.windowStart === undefined || Date.now() - this.windowStart >= this.windowLength) {
        this.ask(language).catch(() => (this.isOwed = true));
      }
      return;
    }
    try {
      await this.loading.during(this.ask(language));
    } catch (failure) {
      this.isOwed = true;
      if (LANGUAGES.includes(language) && Object.keys(this.own.of(language)).length) {
        // The app's own texts are enough until the next try.
        this.show(language, {});
        return;
      }
      if (!this.translate.getCurrentLang()) {
        this.notice ??= this.showNotice().finally(() => (this.notice = undefined));
      }
      throw failure;
    }
  }

  async loadParts(parts: readonly string[], language: string): Promise<void> {
    await this.own.loadParts(parts, language);
    this.show(language, this.texts.get(language) ?? {});
    if (this.followOwner() || this.isOwed) {
      this.isOwed = false;
      this.ask(language).catch(() => (this.isOwed = true));
    }
  }

  /** Returns whether the bank or brand has changed since the latest request: each may have its own texts. */
  private followOwner(): boolean {
    const owner = `${this.istituto.getCodiceIstituto()} ${this.istituto.getBrand()}`;
    if (owner === this.owner) {
      return false;
    }
    this.answered = this.owner ? new Set() : undefined;
    this.owner = owner;
    this.windowStart = undefined;
    return true;
  }

  /** Replaces all texts that were shown before, because they may belong to another bank or brand. */
  private show(language: string, texts: TranslationObject): void {
    this.texts.set(language, texts);
    const shown: TranslationObject = {};
    lay(this.own.of(language), shown);
    lay(texts, shown);
    this.translate.setTranslation(language, shown);
  }

  private async ask(language: string): Promise<void> {
    this.windowStart ??= Date.now();
    const { owner } = this;
    const { body, headers } = await firstValueFrom(
      this.http.get<unknown>(
        `${this.endpoint.getCurrentEndpoint().translationUrl}/api/VRTA/${language}/messaggi`,
        {
          observe: 'response',
          params: {
            d1: this.istituto.getBankName(),
            d2: this.istituto.getCodiceIstituto(),
            d3: this.istituto.getBrand(),
            d4: 'MOBILE',
            gerarchia: false,
          },
        },
      ),
    );
    if (!isTexts(body)) {
      throw new Error(`No texts for "${language}"`);
    }
    if (owner !== this.owner && this.texts.has(language)) {
      // These texts belong to the previous bank or brand: use them only if there are no others yet.
      return;
    }
    this.isOwed = false;
    this.answered?.add(language);
    this.windowLength = Number(/=\s*(\d+)/.exec(headers.get('cache-control') ?? '')?.[1] ?? 0) * 1000;
    this.show(language, body);
    await this.storage.setItem(language, body).catch(() => undefined);
  }
}
