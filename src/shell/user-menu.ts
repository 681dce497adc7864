import { DestroyRef, Injectable, effect, inject, signal, untracked } from '@angular/core';
import { latest } from '@/core/async/latest';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { filterMenu, flattenMenu, menuTabs } from '@/domain/menu/menu-tree';
import { withPortal } from '@/domain/menu/portale-vendita-service';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { MenuItem } from '@/core/session/types';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import { logError } from '@/core/utility/log-error';
import type { MenuSource } from './menu-source';

/** Fills the menu of one session with what the server sends and the app can open. Its owner is the shell. */
@Injectable()
export class UserMenu implements MenuSource {
  private readonly global = inject(GlobalServices);
  private readonly routing = inject(MenuRouting);
  private readonly storage = inject(StorageService);
  private readonly life = inject(DestroyRef);

  readonly items = this.global.menu;
  /** What the server has sent; undefined until it has. */
  readonly value = signal<readonly MenuItem[] | undefined>(undefined);
  /** The latest read has failed. */
  readonly failed = signal(false);
  /** Ids of the groups that the customer has opened: they are open the next time too. */
  readonly openGroups = signal<ReadonlySet<string>>(new Set());

  private readonly hidden = new Set<string>();
  private reading?: Promise<void>;
  private readonly load = latest(() => this.global.getMenu(), {
    set: (tree) => {
      if (!Array.isArray(tree)) {
        throw new TypeError('The answer is no menu');
      }
      this.fill(tree);
      this.value.set(tree);
      void this.keepForPrelogin(tree);
    },
  });

  constructor() {
    const { postlogin } = inject(BankParameters);
    // Some entries depend on the bank's parameters, which may arrive after the menu.
    effect(() => {
      postlogin();
      untracked(() => this.fill());
    });
  }

  /** Asks the server once, and again after a failure. A menu that is there stays until a new one has come. */
  read(): Promise<void> {
    if (!this.reading) {
      this.failed.set(false);
      this.reading = this.load().catch((error: unknown) => {
        this.reading = undefined;
        this.failed.set(true);
        logError('errore nel caricamento del menu', error);
      });
    }
    return this.reading;
  }

  again(): Promise<void> {
    return this.read();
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

  private fill(tree = this.value() ?? []): void {
    if (this.life.destroyed) {
      // The customer has left: the session's menu is that of the next one.
      return;
    }
    const menu = filterMenu(withPortal(tree), (id) => !this.hidden.has(id) && this.routing.leadsOn(id));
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
