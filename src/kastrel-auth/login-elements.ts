/*
 * Turns the bank's settings for the login screen into icon tiles with an action. The tiles are a
 * computed signal, so they follow the settings when these change. Each visible element is resolved
 * to an external link or a screen of the app, and links open through the link opener while screens
 * go through the navigation. The tile that scans a call code is separate and comes first if the
 * settings enable it.
 */
import { Injectable, Injector, computed, inject } from '@angular/core';
import {
  giftOutline,
  locationOutline,
  openOutline,
  phonePortraitOutline,
  scanOutline,
  shareSocialOutline,
} from '../kastrel-kit/elements/icon/start-icons';
import { LinkOpener } from '../device/link-opener';
import { Platform } from '../device/platform';
import { IconTile } from '../kastrel-kit/elements/icon-tiles/icon-tiles';
import { Navigation } from '../kastrel-core/navigation/navigation';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { ElementoLogin } from '../kastrel-core/session/prelogin-settings';
import { outsideAddress } from '../kastrel-core/utility/open-link';

/** The elements that the app knows; a bank may add others with a link. */
const KNOWN: Readonly<Record<string, Pick<IconTile, 'label' | 'icon'>>> = {
  trovaAtm: { label: 'auth.login.trovaAtm', icon: locationOutline },
  'link.offerte-samsung': { label: 'auth.login.link.offerte-samsung', icon: phonePortraitOutline },
  'link.novita-per-te': { label: 'auth.login.link.novita-per-te', icon: giftOutline },
  'link.canali-social': { label: 'auth.login.link.canali-social', icon: shareSocialOutline },
};

/** What the bank offers on the login screen besides the login. An element that leads nowhere is left out. */
@Injectable({ providedIn: 'root' })
export class LoginElements {
  private readonly injector = inject(Injector);
  private readonly links = inject(LinkOpener);
  private readonly navigation = inject(Navigation);
  private readonly platform = inject(Platform);
  private readonly settings = inject(GlobalServices).prelogin;

  /**
   * The filter returns a new array, so the sort that follows does not reorder the array in the
   * settings. Orders 3 and 1 come out as 1, 3.
   */
  readonly tiles = computed<readonly IconTile[]>(() => [
    ...(this.settings().VisualizzaScannerSecureCall
      ? [{ label: 'secureCall.facilitata', icon: scanOutline, run: () => this.scanCall() }]
      : []),
    ...(this.settings().personalizzazioneLogin.elementi ?? [])
      .filter(({ visibile }) => visibile)
      .sort((one, other) => one.ordine - other.ordine)
      .flatMap((element) => {
        const run = this.actionOf(element);
        // The later spread wins: a known element takes the app's own label and icon, while an
        // unknown one keeps the bank's label, or its id, and the general icon.
        return run
          ? { label: element.label ?? element.id, icon: openOutline, ...KNOWN[element.id], run }
          : [];
      }),
  ]);

  private async scanCall(): Promise<void> {
    const { CallCode } = await import('../kastrel-orders/approval/call/call-code');
    // Taken from the injector because inject cannot be called here, after the class was loaded on
    // demand.
    await this.injector.get(CallCode).scanAndDial();
  }

  /** A link of the bank's goes before the element's own action. */
  private actionOf({ id, sref, srefandroid, srefios, inAppEsterna }: ElementoLogin) {
    // One link of the three is enough to enter this branch, and there is no way back to the
    // element's own screen. An external app with only an Android link therefore gives no tile on
    // iOS.
    if (sref || srefandroid || srefios) {
      const address = inAppEsterna ? this.addressOfApp(srefandroid, srefios) : outsideAddress(sref);
      return address && (() => this.links.open(address));
    }
    // Only trovaAtm has a screen of its own. For another id this is false, which the caller treats
    // as no action, as it does a screen that the navigation does not have.
    const screen = id === 'trovaAtm' && this.screenOfAtm();
    return screen && this.navigation.has(screen) && (() => this.navigation.navigateTo(screen));
  }

  private addressOfApp(android?: string, ios?: string): string | undefined {
    const { kind } = this.platform;
    return (
      (kind === 'ios' && ios && `${ios}://`) ||
      (kind === 'android' && android && `android-app://${android}`) ||
      undefined
    );
  }

  private screenOfAtm(): string {
    return this.settings().tipologiaAtm === 'MORVALE_BANK' ? 'app.auth.trovaci' : 'app.atm';
  }
}
