import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { LoadingService } from '@/core/async/loading-service';
import { BaseApi } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { ServerError } from '@/core/http/server-error';
import { MenuItem } from '@/core/session/types';
import { outsideAddress } from '@/core/utility/open-link';
import { logError } from '@/core/utility/log-error';
import { translate } from '@/core/utility/utility';
import { NotifyService } from '@/kit/overlays/notify-service';

const PRODUCTS = 'menu.i_miei_prodotti';
const LABELS: Readonly<Record<string, string>> = {
  btn_01: 'global.lbl.AccediRichieste',
  btn_02: 'global.lbl.RichiediServizi',
};

const ENTRIES = Object.entries(LABELS).map(([code, label]): MenuItem => ({
  id: `${PRODUCTS}.${code}`,
  label,
}));

/** Adds the sales portal's entries to the group of the customer's products, if the menu has that group. */
export function withPortal(menu: readonly MenuItem[]): readonly MenuItem[] {
  return menu.map((item) =>
    item.id === PRODUCTS
      ? { ...item, tipoSubmenu: 'nestedMenu', submenu: [...(item.submenu ?? []), ...ENTRIES] }
      : item,
  );
}

/** The portal's code for a menu entry; undefined for entries that don't open the portal. */
export function portalCode(id: string): string | undefined {
  return Object.keys(LABELS).find((code) => id === `${PRODUCTS}.${code}`);
}

/** Opens the bank's sales portal outside the app, with a one-time token that logs the customer in there. */
@Injectable({ providedIn: 'root' })
export class PortaleVenditaService {
  private readonly api = inject(BaseApi);
  private readonly links = inject(LinkOpener);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly texts = inject(TranslateService);

  async open(code: string): Promise<void> {
    try {
      const { url, token } = await this.loading.during(this.register(code));
      const address = outsideAddress(`${url}?TOKEN=${token}`);
      if (!url || !token || !address)
        throw new TypeError('The response contains no address or token of the portal');
      await this.links.open(address);
    } catch (failure) {
      logError('The sales portal could not be opened', failure);
      const known = `errore.${(failure as ServerError | null)?.codiceErrore}`;
      const text = this.texts.instant('portaleVenditeVosta.errore.erroreRegistra');
      await this.notify.showAlertErrore(undefined, translate(this.texts, known, text));
    }
  }

  private register(id: string): Promise<{ readonly url?: string; readonly token?: string }> {
    const address = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/portalevendite/registra`;
    return this.api.doPost<{ url: string; token: string }>(address, { id }).catch(rejectBody);
  }
}
