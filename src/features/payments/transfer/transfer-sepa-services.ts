import { Injectable } from '@angular/core';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { rejectBody } from '@/core/http/failure';
import { withField } from '@/core/http/with-field';
import { OrderClient } from '@/orders/order/order-client';
import { Bonifico, ParametriRica, ParametriSepa } from './bonifico';

/** The client for all transfers that use the SEPA back end. */
@Injectable({ providedIn: 'root' })
export class TransferSepaServices extends OrderClient<ParametriSepa, Bonifico> {
  constructor() {
    super('TransferSepaServices', '/bonifici/sepa');
  }

  /** Reads the parameters of a kind of transfer that has its own. */
  protected parametersAt<P extends ParametriSepa>(path: string, key: string): Promise<P> {
    return this.cache.getParameters(key, () =>
      withField(this.rest.doGet<P>(KDM_CONSTS.ABI_USER_URL_PREFIX + path), 'rapporti').catch(rejectBody),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class TransferBirServices extends TransferSepaServices {
  override getParametri(): Promise<ParametriSepa> {
    return this.parametersAt('/bonifici/sepa/parametriBir', 'TransferSepaServices_getParametriBir');
  }
}

@Injectable({ providedIn: 'root' })
export class TransferRicaServices extends TransferSepaServices {
  override getParametri(): Promise<ParametriRica> {
    return this.parametersAt('/cartaconto/parametri', 'CartaContoRicaricaRicaServices_getParametri');
  }
}
