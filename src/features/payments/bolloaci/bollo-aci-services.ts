import { Injectable } from '@angular/core';
import { OrderClient } from '@/orders/order/order-client';
import { Bollo, BolloParameters } from './bollo';

@Injectable({ providedIn: 'root' })
export class BolloAciServices extends OrderClient<BolloParameters, Bollo> {
  constructor() {
    super('BolloAciServices', '/bolloaci');
  }
}
