import { Injectable } from '@angular/core';
import { OrderClient } from '@/orders/order/order-client';
import { PostalBulletin, PostalParameters } from './postal-bulletin';

/** The server wants to be told whether an order was a draft. */
@Injectable({ providedIn: 'root' })
export class BollettiniPostaliServices extends OrderClient<PostalParameters, PostalBulletin> {
  constructor() {
    super('BollettiniPostaliServices', '/bollettini');
  }

  override validate(order: PostalBulletin): Promise<PostalBulletin> {
    return super.validate({ ...order, tipo: order.idBozzaCollegata == null ? 'I' : 'B' });
  }

  override salvaBozza(order: PostalBulletin): Promise<PostalBulletin> {
    return super.salvaBozza({ ...order, tipo: 'I' });
  }

  override aggiornaBozza(order: PostalBulletin): Promise<PostalBulletin> {
    return super.aggiornaBozza({ ...order, tipo: 'B' });
  }
}
