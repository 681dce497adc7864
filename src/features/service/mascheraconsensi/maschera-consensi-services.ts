import { Injectable, inject } from '@angular/core';
import type { ServerDate } from '@/core/formats/dates';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import type { ParameterMap } from '@/core/session/parameters';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/gestioneconsensipsd2`;

/** Permission for a payment provider to see the customer's accounts or to pay from them. */
export interface Consenso {
  readonly dataInserimento: ServerDate;
  readonly organizationName: string;
  /** Days until the consent expires. */
  readonly expiresInGg: number;
}

@Injectable({ providedIn: 'root' })
export class MascheraConsensiServices {
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<{ readonly parametri: ParameterMap }> {
    return this.rest.doGet(`${PATH}/parametri`);
  }

  getConsensi(): Promise<{ readonly consensi: readonly Consenso[] | null }> {
    return this.rest.doGet(`${PATH}/consensi`);
  }

  /** Creates an order. The consent ends once the customer has approved it. */
  disabilitaConsenso(consenso: Consenso): Promise<{ readonly idDisposizione: string | number }> {
    return this.rest.doPost(`${PATH}/controllo`, consenso);
  }
}
