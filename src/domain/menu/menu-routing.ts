import { Injectable, Injector, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { TourService } from '../tour/tour-service';
import { TOUR_SETTINGS } from '../tour/tour-settings';
import { RootContext } from '@/core/root-context';
import { postloginSettings, preloginSettings } from '@/core/session/bank-parameters';
import { bool } from '@/core/session/parameters';
import { MenuItem } from '@/core/session/types';
import { openLink } from '@/core/utility/open-link';
import { knownKey } from '@/core/utility/utility';
import { MENU_ROUTES, MENU_ROUTES_PRELOGIN } from './menu-routes';
import { PortaleVenditaService, portalCode } from './portale-vendita-service';

/** Id of the entry to open. An entry with tabs opens its default tab, or else its first one. */
function targetOf({ id, tipoSubmenu, def, submenu = [] }: MenuItem): string {
  const tab = tipoSubmenu === 'tabMenu' && (submenu.find((child) => child.id === def) ?? submenu[0]);
  return tab ? tab.id : id;
}

/** Opens the entries of the server's menu, before the login and after it. */
@Injectable({ providedIn: 'root' })
export class MenuRouting {
  private readonly navigation = inject(Navigation);
  private readonly rootContext = inject(RootContext);
  private readonly tourSettings = preloginSettings(TOUR_SETTINGS);
  private readonly settings = postloginSettings({ mostraMenuVol: bool('POSTLOGIN.MOSTRA_MENU_VOL') });
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);
  private readonly links = inject(LinkOpener);
  private readonly tour = inject(TourService);

  /** The screen that an entry opens; undefined if the app has none. */
  screenOf(id: string): StateName | undefined {
    const state = (!this.rootContext.loggedIn() && MENU_ROUTES_PRELOGIN[id]) || MENU_ROUTES[id];
    return state && this.navigation.has(state) ? state : undefined;
  }

  hasTarget(id: string): boolean {
    return !!(this.screenOf(id) ?? this.actionOf(id));
  }

  /** Whether the current screen is the entry's, or one of its tabs. */
  isCurrent({ id, tipoSubmenu, submenu = [] }: MenuItem): boolean {
    const tabs = tipoSubmenu === 'tabMenu' ? submenu : [];
    const current = this.navigation.currentState();
    return !!current && [id, ...tabs.map((tab) => tab.id)].some((one) => this.screenOf(one) === current);
  }

  /**
   * Text key of an entry's name: the server's key, or the app's own below "MENU". If neither has a text, the server's
   * label in capitals.
   */
  labelOf({ label }: Pick<MenuItem, 'label'>): string {
    const key = (label ?? '').toUpperCase();
    const own = key.replaceAll('.', '_').replace('MENU_', 'MENU.');
    return knownKey(this.translate, label ?? '', key, own, key);
  }

  /** Whether the customer must log in first: the bank says so, or the screen belongs to the session. */
  needsLogin(item: MenuItem): boolean {
    const isOfSession = this.screenOf(targetOf(item))?.startsWith('logged.');
    return !this.rootContext.loggedIn() && !!(item.loginNecessario || isOfSession);
  }

  /** Opens the entry's screen, or runs its action. */
  async go(item: MenuItem): Promise<void> {
    const target = targetOf(item);
    const screen = this.screenOf(target);
    this.rootContext.redirectState.set('');
    if (!screen) {
      await this.actionOf(target)?.();
    } else if (this.needsLogin(item)) {
      await this.goToLogin(MENU_ROUTES[target]);
    } else {
      await this.navigation.navigateTo(screen, { backState: 'logged.home' });
    }
  }

  /** Opens the login, which then leads to the given screen, or else to the home page. */
  async goToLogin(redirect: StateName | '' = ''): Promise<void> {
    this.rootContext.redirectState.set(redirect);
    this.rootContext.redirectChosenAt = Date.now();
    await this.navigation.navigateTo('app.auth.login', { fromPrelogin: true });
  }

  private actionOf(id: string): (() => Promise<void>) | undefined {
    if (id === 'menu.tour') {
      return this.tourSettings().tourPrelogin.length ? () => this.tour.tour() : undefined;
    }
    const portal = portalCode(id);
    if (portal) {
      return this.settings().mostraMenuVol
        ? () => this.injector.get(PortaleVenditaService).open(portal)
        : undefined;
    }
    // Look the address up on each tap, because the bank's texts may change at any time.
    const number = /^menu\.external_link_([12]?\d)$/.exec(id)?.[1];
    return number
      ? () => openLink(this.links, this.translate.instant(`EXTERNAL_LINK_URL_${number}`, { asWritten: true }))
      : undefined;
  }
}
