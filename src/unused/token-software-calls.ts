import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';

const { ABI_USER_URL_PREFIX, API_BASE_URL } = KDM_CONSTS;

/** Requests about the customer's software token. */
@Injectable({ providedIn: 'root' })
export class TokenSoftwareCalls {
  private readonly api = inject(BaseApi);

  /** Requests a new installation of the customer's token. `credenziali` approve it. */
  reinstallToken<T>(credenziali: object): Promise<T> {
    return this.api.doPost(`${ABI_USER_URL_PREFIX}/sicurezza/tokensoftware/reinstallazione`, credenziali);
  }

  /** Works without a login. */
  infoOtp<T>(codiceUtente: string, codiceIstituto: string): Promise<T> {
    return this.api.doGet(`${API_BASE_URL}/public/infoOtp/${codiceIstituto}/${codiceUtente}`);
  }
}
