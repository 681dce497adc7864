import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForwardOutline } from 'ionicons/icons';
import { CoreIcon } from '../kastrel-kit/elements/icon/core-icon';
import { ScreenHeader } from '../kastrel-kit/elements/screen-header/screen-header';
import { MenuRouting } from '../kastrel-domain-model/menu/menu-routing';
import { RootContext } from '../kastrel-core/root-context';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { MenuItem } from '../kastrel-core/session/types';
import { LS_KEYS } from '../kastrel-core/storage/consts';
import { StorageService } from '../kastrel-core/storage/storage-service';

const PRIVACY = 'menu.impostazioni_privacy_e_trasparenza';

/** The settings are a branch of the customer's menu; before the login, of the one that this device remembers. */
@Component({
  selector: 'impostazioni-controller',
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonContent, ScreenHeader, TranslatePipe],
  templateUrl: 'templates/impostazioni.html',
  styleUrl: 'templates/choices.css',
})
export class ImpostazioniController {
  private readonly global = inject(GlobalServices);
  private readonly rootContext = inject(RootContext);
  private readonly storage = inject(StorageService);
  protected readonly location = inject(Location);
  protected readonly routing = inject(MenuRouting);

  protected readonly forwardIcon = chevronForwardOutline;

  private readonly isLogged = this.rootContext.loggedIn();
  private readonly itemsBeforeLogin = signal<readonly MenuItem[] | undefined>(undefined);
  /** Undefined until there is a menu to look into. */
  protected readonly items = computed(() => {
    const menu = this.global.menu();
    return this.isLogged ? (menu.length ? this.settingsOf(menu) : undefined) : this.itemsBeforeLogin();
  });

  constructor() {
    if (!this.isLogged) {
      void this.lookBeforeLogin();
    }
  }

  private async lookBeforeLogin(): Promise<void> {
    const isRemembered = await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS);
    const menu = await this.storage.getItem<readonly MenuItem[]>(LS_KEYS.LS_USER_MENU);
    this.itemsBeforeLogin.set(
      this.settingsOf(menu ?? this.global.prelogin().menuPrelogin).filter(
        ({ id }) => !this.routing.screenOf(id)?.startsWith('logged.') && (id !== PRIVACY || isRemembered),
      ),
    );
  }

  private settingsOf(menu: readonly MenuItem[]): readonly MenuItem[] {
    const branch = menu
      .flatMap((item) => [item, ...(item.submenu ?? [])])
      .find(({ id }) => id === 'menu.impostazioni');
    return (branch?.submenu ?? []).filter(({ id }) => this.routing.leadsOn(id));
  }
}
