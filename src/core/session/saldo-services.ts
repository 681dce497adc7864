import { Injectable, inject } from '@angular/core';
import { BaseApi } from '../http/base-api';
import { CacheService } from '../http/cache-service';
import { KDM_CONSTS } from '../http/kdm-consts';
import { LoadingService } from '../async/loading-service';
import { Rapporto, Saldo } from './types';

@Injectable({ providedIn: 'root' })
export class SaldoServices {
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly loading = inject(LoadingService);

  getSaldo(codiceRapporto: number): Promise<Saldo> {
    return this.cache.getCached(
      'SaldoServices_getSaldo',
      async () => {
        const path = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/rapporti/saldi/${codiceRapporto}`;
        const saldo = await this.api.doGet<Saldo | null>(path);
        if (!saldo || (saldo.saldoDisponibile ?? saldo.saldoContabile) == null) {
          throw new TypeError('The response contains no balance');
        }
        return saldo;
      },
      undefined,
      codiceRapporto,
    );
  }

  /** The balance of an account that was just selected; if it can't be read, the `saldo` that came with the account. */
  aggiornaSaldo({ id, saldo }: Rapporto): Promise<Saldo | undefined> {
    return this.loading.during(this.getSaldo(id).catch(() => saldo));
  }
}
