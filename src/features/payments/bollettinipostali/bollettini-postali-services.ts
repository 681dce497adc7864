/*
 * Sends postal bulletins through the shared `OrderClient` and sets `tipo` on a copy of the order
 * just before each of the three calls below.
 */
import { Injectable } from '@angular/core';
import { OrderClient } from '@/orders/order/order-client';
import { PostalBulletin, PostalParameters } from './postal-bulletin';

/** Tells the server in `tipo` whether an order was saved as a draft. */
@Injectable({ providedIn: 'root' })
export class BollettiniPostaliServices extends OrderClient<PostalParameters, PostalBulletin> {
  constructor() {
    super('BollettiniPostaliServices', '/bollettini');
  }

  /**
   * The loose comparison covers null and undefined: without a linked draft the order goes out as
   * "I", with one as "B".
   */
  override validate(order: PostalBulletin): Promise<PostalBulletin> {
    return super.validate({ ...order, tipo: order.idBozzaCollegata == null ? 'I' : 'B' });
  }

  /**
   * `tipo` follows the spread, so it replaces a value that the order already carries.
   */
  override salvaBozza(order: PostalBulletin): Promise<PostalBulletin> {
    return super.salvaBozza({ ...order, tipo: 'I' });
  }

  override aggiornaBozza(order: PostalBulletin): Promise<PostalBulletin> {
    return super.aggiornaBozza({ ...order, tipo: 'B' });
  }
}
