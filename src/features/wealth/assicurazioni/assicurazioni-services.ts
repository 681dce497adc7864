import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { withField } from '@/core/http/with-field';
import type { OrderParameters } from '@/orders/order/order';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/assicurazioni`;

interface PolicyQuery {
  readonly codiceRapporto: number;
}

export interface Polizza {
  readonly numeroPolizza?: string | null;
  readonly numeroProposta?: string | null;
  readonly prodotto?: { readonly descrizione?: string | null } | null;
  readonly date?: { readonly scadenza?: string | null } | null;
  readonly importi?: {
    readonly totaleVersato?: number | null;
    readonly totaleRiscatti?: number | null;
    /** Current value of the policy. */
    readonly rataValutato?: number | null;
  } | null;
}

/** Insurance policies sold by the bank. */
@Injectable({ providedIn: 'root' })
export class AssicurazioniServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<OrderParameters> {
    return this.cache.getParameters('AssicurazioniServices_getParametri', () =>
      withField(this.rest.doGet<OrderParameters>(`${PATH}/parametri`), 'rapporti'),
    );
  }

  getDettaglio(query: PolicyQuery): Promise<Polizza> {
    return this.cache.getCached(
      'AssicurazioniServices_getDettaglio',
      () => this.rest.doGet<Polizza>(`${PATH}/dettaglio`, { ...query }),
      query,
    );
  }

  downloadDocumento({ codiceRapporto }: PolicyQuery): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${PATH}/stampa/elenco`, { codiceRapporto });
  }
}
