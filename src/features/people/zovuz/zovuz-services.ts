import { Injectable } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import type { OrderParameters } from '@/orders/order/order';
import { OrderClient, OrderQuery } from '@/orders/order/order-client';
import type { PaymentLink } from './payment-link';

@Injectable({ providedIn: 'root' })
export class ZovuzServices extends OrderClient<OrderParameters, PaymentLink> {
  constructor() {
    super('ZovuzServices', '/zovuz');
  }

  /** Reads the list, which is never cached. */
  getPagamenti(query: OrderQuery): Promise<readonly PaymentLink[]> {
    return this.rest.doGet<PaymentLink[]>(`${this.path}/inviati`, query).catch(rejectBody);
  }

  /**
   * Reads the details of a link. If they are cached, they are read again once the list shows another state. Don't copy
   * the returned object: the app remembers for each object which actions are already done.
   */
  getDettaglio({ idZovuz, statoBonifico }: PaymentLink): Promise<PaymentLink> {
    const address = `${this.path}/inviati/${encodeURIComponent(`${idZovuz}`)}`;
    const read = async () => ({ ...(await this.rest.doGet<PaymentLink>(address)), ripetibile: true });
    return this.cache.getCached(
      'ZovuzServices_getInviati',
      () => read().catch(rejectBody),
      undefined,
      `${idZovuz} ${statoBonifico}`,
    );
  }

  generaPin(): Promise<string | number> {
    return this.rest.doGet<string | number>(`${this.path}/pin`).catch(rejectBody);
  }

  /** Resolves with 0 if the link can't be sent again. */
  inviaLink({ id }: PaymentLink): Promise<string | number> {
    const address = `${this.path}/sendlink/${encodeURIComponent(`${id}`)}`;
    return this.rest.doPut<string | number>(address, { id }).catch(rejectBody);
  }
}
