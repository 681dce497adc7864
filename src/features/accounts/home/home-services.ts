import { Injectable, inject } from '@angular/core';
import type { Movimento } from '@/domain/accounts/movimenti';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';
import type { ServerError } from '@/core/http/server-error';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;
/** Start of a generic failure's description. The text for the customer follows in quotes. */
const EXCEPTION = 'kastrel.apicanali.rest.ApiCanaliException "';

export interface AndamentoSaldo {
  /** Balance by day, the latest first. */
  readonly saldo?: Readonly<Record<string, number>> | null;
  readonly movimenti?: readonly Movimento[] | null;
}

/** An order or screen that the customer uses often. */
export interface OperazioneFrequente {
  readonly codiceFunzione: string;
  readonly idMenu?: string | null;
  /** Text key or ready text. */
  readonly nome: string;
}

@Injectable({ providedIn: 'root' })
export class HomeServices {
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);

  /** Rejects with the server's own text for a generic failure, otherwise with the body of the response. */
  getAndamentoSaldo(codiceRapporto: number): Promise<AndamentoSaldo> {
    return this.api
      .doGet<AndamentoSaldo>(`${USER}/widgets/andamentosaldo`, { codiceRapporto })
      .catch(rejectBody)
      .catch((error: ServerError | null) => {
        throw error?.codiceErrore === 'S_ERRORE_GENERICO'
          ? error.descrizioneErrore?.replace(EXCEPTION, '').replace('"', '')
          : error;
      });
  }

  getOperazionifrequenti(): Promise<readonly OperazioneFrequente[]> {
    return this.cache.getCached('HomeServices_getOperazionifrequenti', () =>
      onlyList(this.api.doGet<readonly OperazioneFrequente[]>(`${USER}/operazionifrequenti`)),
    );
  }

  /** Chat with the bank's staff. */
  getChat(): Promise<{ readonly url: string }> {
    return this.api.doGet(`${USER}/chatifm/open`);
  }
}
