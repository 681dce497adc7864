import { Injectable, inject } from '@angular/core';
import { BaseApi } from '../kastrel-core/http/base-api';
import { rejectBody } from '../kastrel-core/http/failure';
import { KDM_CONSTS } from '../kastrel-core/http/kdm-consts';

export interface FirmaDocumenti {
  /** Whether the customer may sign documents. */
  readonly abilitazione?: boolean;
  /** How many wait for him. */
  readonly numeroProcessi?: number;
}

@Injectable({ providedIn: 'root' })
export class WexaServices {
  private readonly api = inject(BaseApi);

  getParameters(): Promise<FirmaDocumenti> {
    return this.api
      .doGet<FirmaDocumenti>(`${KDM_CONSTS.ABI_USER_URL_PREFIX}/firmadocumenti/parametri`)
      .catch(rejectBody);
  }
}
