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

/** The menu of one session: the server's entries that the app can open. The shell provides it. */
@Injectable()
export class UserMenu implements MenuSource {
  private readonly global = inject(GlobalServices);
  private readonly routing = inject(MenuRouting);
  private readonly storage = inject(StorageService);
  private readonly life = inject(DestroyRef);

  readonly items = this.global.menu;
  /** The server's menu; undefined until it has loaded. */
  readonly value = signal<readonly MenuItem[] | undefined>(undefined);
  readonly failed = signal(false);
  /** Ids of the groups that the customer has opened. They are still open when the menu opens again. */
  readonly openGroups = signal<ReadonlySet<string>>(new Set());

  private readonly hidden = new Set<string>();
  private reading?: Promise<void>;
  private readonly load = latest(() => this.global.getMenu(), {
    set: (tree) => {
      if (!Array.isArray(tree)) {
        throw new TypeError('The response is not a menu');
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

  /** Requests the menu once, and again only after a failure or `reload`. The old menu stays until the new one loads. */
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

  /** Hides these entries for the rest of the session. */
  hide(ids: readonly string[]): void {
    ids.forEach((id) => this.hidden.add(id));
    this.fill();
  }

  private fill(tree = this.value() ?? []): void {
    if (this.life.destroyed) {
      // The session has ended: don't change the menu of the next one.
      return;
    }
    const menu = filterMenu(withPortal(tree), (id) => !this.hidden.has(id) && this.routing.hasTarget(id));
    this.global.menu.set(menu);
    this.global.menuTabs.set(menuTabs(menu));
    this.global.flatMenu.set(
      flattenMenu(menu, (id) => (this.hidden.has(id) ? undefined : this.routing.screenOf(id))),
    );
  }

  /** If the customer is remembered on this device, saves their menu for the time before the login. */
  private async keepForPrelogin(tree: readonly MenuItem[]): Promise<void> {
    if (await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
      await this.storage.setItem(LS_KEYS.LS_USER_MENU, tree).catch(() => undefined);
    }
  }
}
