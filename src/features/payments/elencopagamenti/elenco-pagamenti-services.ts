import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';
import { withField } from '@/core/http/with-field';
import { Payment, PaymentDetail, PaymentParameters, PaymentQuery } from './payment';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/elencopagamenti`;

/** The client for the list of all payments from an account. */
@Injectable({ providedIn: 'root' })
export class ElencoPagamentiServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<PaymentParameters> {
    return this.cache.getParameters('ElencoPagamentiServices_getParametri', () =>
      withField(this.rest.doGet<PaymentParameters>(`${PATH}/parametri`), 'rapporti'),
    );
  }

  getPagamenti(query: PaymentQuery & { readonly codiceRapporto: number }): Promise<readonly Payment[]> {
    return this.cache.getCached(
      'ElencoPagamentiServices_getPagamenti',
      () => onlyList(this.rest.doPost<Payment[]>(PATH, query)),
      query,
    );
  }

  getDettagli(payment: Payment): Promise<PaymentDetail> {
    return this.cache.getCached(
      'ElencoPagamentiServices_getDettagli',
      () => this.rest.doPost<PaymentDetail>(`${PATH}/dettaglio`, payment),
      payment,
    );
  }
}
