import { Injectable, inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { preloginSettings } from '@/core/session/bank-parameters';
import { StorageService } from '@/core/storage/storage-service';
import { IstitutoService } from '@/core/texts/istituto-service';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { PAGE_SETTINGS, QuickLink, Sfondo } from '../page-settings';

const KEY = 'personalizzazione-prelogin';

/** CSS properties of the page's background. `thumb` identifies it among the bank's backgrounds. */
export interface Background {
  readonly thumb?: string;
  readonly background?: string;
  readonly backgroundColor?: string;
  readonly backgroundImage?: string;
  readonly backgroundSize?: string;
  readonly backgroundPosition?: string;
}

/** A place for a shortcut. When the customer removes the shortcut, the empty place stays where it is. */
export type Slot = QuickLink | { readonly id: null; readonly label: null };

export interface StartPage {
  /** The page has the bank's own layout, without the customer's shortcuts. */
  readonly isClassic: boolean;
  readonly showsLogin: boolean;
  readonly background: Background;
  readonly slots: readonly Slot[];
}

/** The start page as stored on the device. */
interface KeptPage {
  readonly 'prelogin-classica'?: boolean;
  readonly 'mostra-collegamento'?: boolean;
  readonly 'custom-bg'?: Background;
  readonly 'quick-links'?: readonly Slot[];
}

/** The customer's settings for the start page before the login. */
@Injectable({ providedIn: 'root' })
export class StartPages {
  private readonly istituto = inject(IstitutoService);
  private readonly navigation = inject(Navigation);
  private readonly routing = inject(MenuRouting);
  private readonly settings = preloginSettings(PAGE_SETTINGS);
  private readonly storage = inject(StorageService);

  async read(): Promise<StartPage> {
    const [stored] = await Promise.all([this.storage.getItem<KeptPage>(KEY), this.navigation.allStates()]);
    const kept = stored ?? {};
    return {
      isClassic: kept['prelogin-classica'] !== false,
      showsLogin: kept['mostra-collegamento'] !== false,
      background: kept['custom-bg'] ?? {},
      slots: kept['quick-links'] ?? this.standardLinks(),
    };
  }

  /** Rejects if the device can't store the page. */
  keep({ isClassic, showsLogin, background, slots }: StartPage): Promise<void> {
    const page: KeptPage = {
      'prelogin-classica': isClassic,
      'mostra-collegamento': showsLogin,
      'custom-bg': background,
      'quick-links': slots,
    };
    return this.storage.setItem(KEY, page);
  }

  /** Shortcuts that the bank offers and the app can open. */
  offeredLinks(): readonly QuickLink[] {
    return this.settings().quickLinks.filter(({ id }) => this.routing.hasTarget(id));
  }

  standardLinks(): readonly QuickLink[] {
    return this.offeredLinks().filter((link) => link.default);
  }

  backgroundOf({ thumb, img, colore1, colore2 }: Sfondo): Background {
    if (img) {
      const folder = `assets/banche/${this.istituto.getAbi()}/${this.istituto.brandOriginale}/images/prelogin`;
      return {
        thumb,
        backgroundImage: `url(${folder}/${img})`,
        backgroundSize: 'cover',
        backgroundPosition: 'center center',
      };
    }
    return colore2
      ? { thumb, background: `linear-gradient(${colore1}, ${colore2})` }
      : { thumb, backgroundColor: colore1 };
  }
}
