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

  /** For the list, which is read anew each time. */
  getPagamenti(query: OrderQuery): Promise<readonly PaymentLink[]> {
    return this.rest.doGet<PaymentLink[]>(`${this.path}/inviati`, query).catch(rejectBody);
  }

  /**
   * Of a row of the list; read anew once that shows another state. What has been done with a link is known by this very
   * object: it is never copied.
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

  /** Resolves with 0 once the link may not be sent again. */
  inviaLink({ id }: PaymentLink): Promise<string | number> {
    const address = `${this.path}/sendlink/${encodeURIComponent(`${id}`)}`;
    return this.rest.doPut<string | number>(address, { id }).catch(rejectBody);
  }
}
