import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { LinkOpener } from '@/device/link-opener';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { stateName, stateParams } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { BridgePage } from '@/kit/elements/bridge-page/bridge-page';
import { Loadable } from '@/kit/list/loadable';

/** Page of the bank's web front end, which knows by the token who comes and what for. */
const PAGE = '/queltomc/mobile.html?token=';

interface HandOff {
  /** Where the texts stand. */
  readonly texts: string;
  /** Gives the token. */
  readonly path: string;
  /** Posted; without one the token is only asked for. */
  readonly body?: object;
}

const SALE = { texts: 'productsSale.bridgePage', path: '/venditaprodotti/token' };

/** By state. */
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

/** Hands the customer over to the bank's web pages, in a browser of their own, and is there when he comes back. */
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
      throw new Error('The answer holds no token');
    }
    // Who has left meanwhile is doing something else.
    if (!this.life.destroyed) {
      await this.links.open(this.endpoint.getCurrentEndpoint().default_base_url + PAGE + answer.token);
    }
    return true;
  });

  constructor() {
    void this.opened.load();
  }
}
