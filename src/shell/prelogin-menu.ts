import { Injectable, inject, signal } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { preloginSettings } from '@/core/session/bank-parameters';
import { MenuItem } from '@/core/session/types';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import { LanguageService } from '@/core/texts/language-service';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { filterMenu } from '@/domain/menu/menu-tree';
import { ModalService } from '@/kit/overlays/modal-service';
import { MENU_SETTINGS } from './menu-settings';
import type { MenuSource } from './menu-source';

/** The menu before the login: the menu saved for the remembered customer, or else the bank's menu for everybody. */
@Injectable({ providedIn: 'root' })
export class PreloginMenu implements MenuSource {
  private readonly settings = preloginSettings(MENU_SETTINGS);
  private readonly languages = inject(LanguageService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly routing = inject(MenuRouting);
  private readonly storage = inject(StorageService);

  readonly items = signal<readonly MenuItem[]>([]);
  readonly value = this.items;
  readonly failed = signal(false);
  readonly openGroups = signal<ReadonlySet<string>>(new Set());

  again(): Promise<void> {
    return this.read();
  }

  async open(): Promise<void> {
    await this.read();
    const menu = async () => {
      const [{ SideMenu }] = await Promise.all([
        import('./side-menu'),
        this.languages.loadParts(['kastrel-main']),
      ]);
      return SideMenu;
    };
    await this.modals.show(menu, this, { cssClass: 'side-menu', animated: false });
  }

  async read(): Promise<void> {
    const [kept] = await Promise.all([
      this.storage.getItem<readonly MenuItem[]>(LS_KEYS.LS_USER_MENU),
      this.navigation.allStates(),
    ]);
    const menu = kept ?? this.settings().menuPrelogin;
    this.items.set(filterMenu(menu, (id) => this.routing.hasTarget(id)));
  }
}
