import { Injectable, inject } from '@angular/core';
import { BaseApi, Query } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { rejectBody } from '../../kastrel-core/http/failure';
import { KDM_CONSTS } from '../../kastrel-core/http/kdm-consts';
import { Appuntamento } from './appuntamento';

const APPOINTMENTS = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/calendario/appuntamenti`;
/** What reads of appointments are cached under. */
const READS = ['getAppuntamenti', 'cercaAppuntamento', 'getDettagliAppuntamento'];

/** The customer's calendar at the bank. */
@Injectable({ providedIn: 'root' })
export class CalendarioServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  /** Resolves with the appointment as the server keeps it. */
  salvaEvento(appointment: Appuntamento): Promise<Appuntamento> {
    return this.write(this.rest.doPost<Appuntamento>(APPOINTMENTS, appointment));
  }

  /** `deleteAll` says what goes: this time only (0), with those after it (1), or all (2). */
  eliminaAppuntamento(query: Query & { readonly deleteAll: 0 | 1 | 2 }, id: number): Promise<unknown> {
    return this.write(this.rest.doDelete(`${APPOINTMENTS}/${id}`, query));
  }

  private async write<T>(write: Promise<T>): Promise<T> {
    const answer = await write.catch(rejectBody);
    READS.forEach((name) => this.cache.resetCacheByKey(`CalendarioServices_${name}`));
    return answer;
  }
}
