import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { SearchResponse } from './parse-research-result';

export interface RispostaRicerca {
  readonly responseHeader?: { readonly resultCode: string };
  readonly responseBody?: SearchResponse;
}

/** The bank's search engine, which understands whole sentences. */
@Injectable({ providedIn: 'root' })
export class GlobalSearchService {
  private readonly rest = inject(BaseApi);

  ricerca(params: { readonly ricerca: string }): Promise<RispostaRicerca> {
    return this.rest
      .doPost<RispostaRicerca>(`${KDM_CONSTS.ABI_USER_URL_PREFIX}/motorericerca/ricerca`, params)
      .catch(rejectBody);
  }
}
