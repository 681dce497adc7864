import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { StorageService } from '../storage/storage-service';
import { TextSource } from './text-source';

export interface Lingua {
  /** Two capital letters. */
  readonly codice: string;
  readonly locale: string;
  /** Key of its name. */
  readonly label: string;
}

/** The languages that the bank offers. */
export interface Lingue {
  /** Code of the language for who has not chosen one; "device" for that of the device. */
  readonly default: string;
  readonly lingue: readonly Lingua[];
}

const CHOICE = 'lingua-selezionata';

/** The language of the app: its texts, the formats of its numbers and dates, and that of the page. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);
  private readonly source = inject(TextSource);
  private readonly storage = inject(StorageService);

  /** The language asked for last, in small letters. */
  private language = '';
  private readonly started = this.start();

  /** Applies the language chosen earlier, or else the default one. One that is not on offer changes nothing. */
  async configureLanguage({ default: standard, lingue }: Lingue): Promise<void> {
    await this.started;
    const chosen = await this.storage.getItem<string>(CHOICE);
    const code = chosen ?? (standard === 'device' ? deviceLanguage() : standard);
    const lingua = lingue?.find(({ codice }) => codice === code);
    if (lingua) {
      await this.setLanguage(lingua).catch(() => undefined);
    }
  }

  /** Applies the user's choice and keeps it. Fails, and changes nothing, when its texts cannot be had. */
  async setLanguage({ codice }: Lingua): Promise<void> {
    if (await this.use(codice)) {
      await this.storage.setItem(CHOICE, codice).catch(() => undefined);
    }
  }

  /** Settles once the texts of a screen that is about to open are there. */
  async loadParts(parts: readonly string[]): Promise<void> {
    await this.started;
    await this.source.loadParts(parts, this.language);
  }

  /** The first screen shows the language of the last time, before the bank has said what it offers. */
  private async start(): Promise<void> {
    await this.use((await this.storage.getItem<string>(CHOICE)) ?? 'IT').catch(() => undefined);
  }

  /** False when another language has been asked for meanwhile. */
  private async use(code: string): Promise<boolean> {
    const language = code.toLowerCase();
    this.language = language;
    if (this.translate.getCurrentLang() !== language) {
      await this.source.load(language).catch((error: unknown) => {
        if (this.language === language) {
          // The screens to come bring their texts in the language that stays.
          this.language = this.translate.getCurrentLang() ?? language;
        }
        throw error;
      });
      if (this.language !== language) {
        return false;
      }
      this.translate.use(language);
      document.documentElement.lang = language;
    }
    return true;
  }
}

function deviceLanguage(): string {
  return (navigator.languages[0] ?? navigator.language).slice(0, 2).toUpperCase();
}
