import { Injectable, inject } from '@angular/core';
import type { ServerDate } from '@/core/formats/dates';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import type { ParameterMap } from '@/core/session/parameters';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/gestioneconsensipsd2`;

/** A payment provider may look at the customer's accounts, or pay from them. */
export interface Consenso {
  readonly dataInserimento: ServerDate;
  readonly organizationName: string;
  /** Days that are left of it. */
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

  /** It ends once the order is approved that this makes. */
  disabilitaConsenso(consenso: Consenso): Promise<{ readonly idDisposizione: string | number }> {
    return this.rest.doPost(`${PATH}/controllo`, consenso);
  }
}
