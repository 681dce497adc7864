import { Injectable } from '@angular/core';
import { OrderClient } from '@/orders/order/order-client';
import { Bulletin, BulletinParameters } from './bulletin';

@Injectable({ providedIn: 'root' })
export class MavServices extends OrderClient<BulletinParameters, Bulletin> {
  constructor() {
    super('MavServices', '/mav');
  }
}

@Injectable({ providedIn: 'root' })
export class RavServices extends OrderClient<BulletinParameters, Bulletin> {
  constructor() {
    super('RavServices', '/rav');
  }
}
