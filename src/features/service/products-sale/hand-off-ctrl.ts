import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { LinkOpener } from '@/device/link-opener';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { stateName, stateParams } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { BridgePage } from '@/kit/elements/bridge-page/bridge-page';
import { Loadable } from '@/kit/list/loadable';

/** Page of the bank's website. The token tells it who the customer is and what they want to do. */
const PAGE = '/queltomc/mobile.html?token=';

interface HandOff {
  /** Prefix of the text keys. */
  readonly texts: string;
  /** Path of the request for the token. */
  readonly path: string;
  /** Body of a POST request. Without it, the token is requested with GET. */
  readonly body?: object;
}

const SALE = { texts: 'productsSale.bridgePage', path: '/venditaprodotti/token' };

/** Token requests by state. */
const HAND_OFFS: Readonly<Partial<Record<StateName, HandOff>>> = {
  'logged.web-collaboration': { texts: 'webCollaboration.bridgePage', path: '/webcollaboration/token' },
  'logged.products-sale-list': { ...SALE, body: { step: 'ELENCO' } },
  'logged.products-sale-list-rinnovodocumenti': {
    ...SALE,
    texts: 'productsSale.rinnovodocumentiPage',
    body: { step: 'STATELESS', funzione: 'SSOMODULISTICA' },
  },
  'logged.new-card-atm': { ...SALE, body: { step: 'NUOVO' } },
  'logged.wexa.firmadocumenti': { texts: 'productsSale.bridgePage', path: '/firmadocumenti/token' },
};

/** Opens the bank's web pages in a separate browser. The customer returns to this screen afterwards. */
@Component({
  selector: 'hand-off-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [BridgePage],
  template: `
    <bridge-page failure="productsSale.bridgePage.nonDisponibile" [opened]="opened" [texts]="texts" />
  `,
})
export class HandOffCtrl {
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);
  private readonly life = inject(DestroyRef);
  private readonly links = inject(LinkOpener);
  private readonly product = stateParams('logged.new-card-atm').parametriVenditaProdotto;
  private readonly handOff = HAND_OFFS[stateName()]!;

  protected readonly texts = this.handOff.texts;
  protected readonly opened = new Loadable(async () => {
    const { path, body } = this.handOff;
    const address = KDM_CONSTS.ABI_USER_URL_PREFIX + path;
    const answer = await (body
      ? this.api.doPost<{ readonly token?: string } | null>(address, { ...body, ...this.product })
      : this.api.doGet<{ readonly token?: string } | null>(address));
    if (!answer?.token) {
      throw new Error('The response contains no token');
    }
    // The customer has left the screen: don't open the browser.
    if (!this.life.destroyed) {
      await this.links.open(this.endpoint.getCurrentEndpoint().default_base_url + PAGE + answer.token);
    }
    return true;
  });

  constructor() {
    void this.opened.load();
  }
}
