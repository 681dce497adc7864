/*
 * Gives bank bulletins their typed server client: the shared `OrderClient` does the work, and this
 * class supplies a name and the path `/freccia`.
 */
import { Injectable } from '@angular/core';
import { OrderParameters } from '@/orders/order/order';
import { OrderClient } from '@/orders/order/order-client';
import { BankBulletin } from './bank-bulletin';

@Injectable({ providedIn: 'root' })
export class BollettiniBancariServices extends OrderClient<OrderParameters, BankBulletin> {
  constructor() {
    super('BollettiniBancariServices', '/freccia');
  }
}
