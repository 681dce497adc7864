import { Injectable } from '@angular/core';
import { OrderClient } from '../kastrel-orders/order/order-client';
import { Bonifico, ParametriSepa } from './bonifico';

/** Every transfer that goes out over the SEPA back end. */
@Injectable({ providedIn: 'root' })
export class TransferSepaServices extends OrderClient<ParametriSepa, Bonifico> {
  constructor() {
    super('TransferSepaServices', '/bonifici/sepa');
  }
}
