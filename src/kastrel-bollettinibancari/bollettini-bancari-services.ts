import { Injectable } from '@angular/core';
import { OrderParameters } from '../kastrel-orders/order/order';
import { OrderClient } from '../kastrel-orders/order/order-client';
import { BankBulletin } from './bank-bulletin';

@Injectable({ providedIn: 'root' })
export class BollettiniBancariServices extends OrderClient<OrderParameters, BankBulletin> {
  constructor() {
    super('BollettiniBancariServices', '/freccia');
  }
}
