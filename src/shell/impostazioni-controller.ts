import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForwardOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { FingerprintService } from '@/core/authenticators/fingerprint-service';
import { SMART_OTP_ON_DEVICE } from '@/core/authenticators/smart-otp-services';
import { RSA_ON_DEVICE } from '@/core/authenticators/token-software';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { MenuItem } from '@/core/session/types';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import { MENU_SETTINGS } from './menu-settings';

const PRIVACY = 'menu.impostazioni_privacy_e_trasparenza';
const BIOMETRICS = 'menu.impostazione_credenziali_biometriche';
const PUSH: MenuItem = {
  id: 'menu.impostazioni_push_notification',
  label: 'menu.impostazioni_push_notification',
};

/**
 * The settings, which are a group in the customer's menu. Before the login, they come from the menu saved on this
 * device or, if there is none, from the bank's menu for everybody.
 */
@Component({
  selector: 'impostazioni-controller',
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonContent, ScreenHeader, TranslatePipe],
  templateUrl: 'templates/impostazioni.html',
  styleUrl: 'templates/choices.css',
})
export class ImpostazioniController {
  private readonly fingerprint = inject(FingerprintService);
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(MENU_SETTINGS);
  private readonly rootContext = inject(RootContext);
  private readonly storage = inject(StorageService);
  protected readonly location = inject(Location);
  protected readonly routing = inject(MenuRouting);

  protected readonly forwardIcon = chevronForwardOutline;

  private readonly isLogged = this.rootContext.loggedIn();
  /** Ids of the optional settings that work on this phone; undefined while that is being checked. */
  private readonly ofThisPhone = signal<readonly string[] | undefined>(undefined);
  private readonly itemsBeforeLogin = signal<readonly MenuItem[] | undefined>(undefined);
  /** Undefined while the menu loads. */
  protected readonly items = computed(() => {
    const menu = this.global.menu();
    const phone = this.ofThisPhone();
    if (!this.isLogged) return this.itemsBeforeLogin();
    if (!menu.length || !phone) return undefined;
    const items = this.settingsOf(menu).filter(({ id }) => id !== BIOMETRICS || phone.includes(id));
    return items.length && phone.includes(PUSH.id) ? [PUSH, ...items] : items;
  });

  constructor() {
    void (this.isLogged ? this.lookAtPhone() : this.lookBeforeLogin());
  }

  /** Biometric login needs a sensor and a remembered customer, and push notifications need a token on this phone. */
  private async lookAtPhone(): Promise<void> {
    const isRsa = this.global.schemaS44() && this.global.prelogin().rsaPushKaleyra;
    const [sensor, isRemembered, token] = await Promise.all([
      this.fingerprint.isAvailable(),
      this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS),
      this.storage.getItem(isRsa ? RSA_ON_DEVICE : SMART_OTP_ON_DEVICE),
    ]);
    this.ofThisPhone.set([
      ...(sensor && isRemembered ? [BIOMETRICS] : []),
      ...(token && this.routing.hasTarget(PUSH.id) ? [PUSH.id] : []),
    ]);
  }

  private async lookBeforeLogin(): Promise<void> {
    const isRemembered = await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS);
    const menu = await this.storage.getItem<readonly MenuItem[]>(LS_KEYS.LS_USER_MENU);
    this.itemsBeforeLogin.set(
      this.settingsOf(menu ?? this.settings().menuPrelogin).filter(
        ({ id }) => !this.routing.screenOf(id)?.startsWith('logged.') && (id !== PRIVACY || isRemembered),
      ),
    );
  }

  private settingsOf(menu: readonly MenuItem[]): readonly MenuItem[] {
    const branch = menu
      .flatMap((item) => [item, ...(item.submenu ?? [])])
      .find(({ id }) => id === 'menu.impostazioni');
    return (branch?.submenu ?? []).filter(({ id }) => id !== PUSH.id && this.routing.hasTarget(id));
  }
}
