import { DestroyRef, Injectable, inject } from '@angular/core';
import { latest } from '../kastrel-core/async/latest';
import { MenuRouting } from '../kastrel-core/functions/menu-routing';
import { filterMenu, flattenMenu, menuTabs } from '../kastrel-core/functions/menu-tree';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { MenuItem } from '../kastrel-core/session/types';
import { LS_KEYS } from '../kastrel-core/storage/consts';
import { StorageService } from '../kastrel-core/storage/storage-service';

/** Fills the menu of one session with what the server sends and the app can open. Its owner is the shell. */
@Injectable()
export class UserMenu {
  private readonly global = inject(GlobalServices);
  private readonly routing = inject(MenuRouting);
  private readonly storage = inject(StorageService);
  private readonly life = inject(DestroyRef);

  private tree: readonly MenuItem[] = [];
  private readonly hidden = new Set<string>();
  private reading?: Promise<void>;
  private readonly load = latest(() => this.global.getMenu(), {
    set: (tree) => {
      this.tree = tree;
      this.fill();
      void this.keepForPrelogin(tree);
    },
  });

  /** Asks the server once, and again after a failure. A menu that is there stays until a new one has come. */
  read(): Promise<void> {
    return (this.reading ??= this.load().catch((error: unknown) => {
      this.reading = undefined;
      console.error('errore nel caricamento del menu', error);
    }));
  }

  reload(): Promise<void> {
    this.reading = undefined;
    return this.read();
  }

  /** Takes entries out for the rest of the session. */
  hide(ids: readonly string[]): void {
    ids.forEach((id) => this.hidden.add(id));
    this.fill();
  }

  private fill(): void {
    if (this.life.destroyed) {
      // The customer has left: the session's menu is that of the next one.
      return;
    }
    const menu = filterMenu(this.tree, (id) => !this.hidden.has(id) && this.routing.leadsOn(id));
    this.global.menu.set(menu);
    this.global.menuTabs.set(menuTabs(menu));
    this.global.flatMenu.set(
      flattenMenu(menu, (id) => (this.hidden.has(id) ? undefined : this.routing.screenOf(id))),
    );
  }

  /** Who is remembered on this device finds the menu before the login too. */
  private async keepForPrelogin(tree: readonly MenuItem[]): Promise<void> {
    if (await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
      await this.storage.setItem(LS_KEYS.LS_USER_MENU, tree).catch(() => undefined);
    }
  }
}
