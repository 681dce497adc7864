import { Injectable, inject } from '@angular/core';
import { Day } from '@/core/formats/dates';
import { BaseApi, Query } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';
import { Appuntamento, Occorrenza, ParametriCalendario } from './appuntamento';

const CALENDAR = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/calendario`;
const APPOINTMENTS = `${CALENDAR}/appuntamenti`;
/** Cached requests that are stale after any change to the calendar. */
const READS = ['getAppuntamenti', 'cercaAppuntamento', 'getDettagliAppuntamento', 'getNotifiche'];

/** The customer's calendar at the bank. */
@Injectable({ providedIn: 'root' })
export class CalendarioServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  getParametri(): Promise<ParametriCalendario> {
    return this.rest.doGet(`${CALENDAR}/parametri`);
  }

  /** All appointments in the month that contains `day`. */
  getAppuntamenti(day: Day): Promise<readonly Occorrenza[]> {
    const [anno, mese] = day.split('-').map(Number);
    return this.read('getAppuntamenti', APPOINTMENTS, { mese, anno });
  }

  getDettagliAppuntamento(id: number): Promise<Appuntamento> {
    return this.cache.getCached(
      'CalendarioServices_getDettagliAppuntamento',
      () => this.rest.doGet<Appuntamento>(`${APPOINTMENTS}/${id}`),
      undefined,
      id,
    );
  }

  cercaAppuntamento(searchKeywords: string): Promise<readonly Occorrenza[]> {
    return this.read('cercaAppuntamento', `${APPOINTMENTS}/cerca/`, { searchKeywords });
  }

  getNotifiche(): Promise<readonly Occorrenza[]> {
    return this.read('getNotifiche', `${CALENDAR}/notifiche`);
  }

  /** Resolves with the appointment as the server has saved it. */
  salvaEvento(appointment: Appuntamento): Promise<Appuntamento> {
    return this.write(this.rest.doPost<Appuntamento>(APPOINTMENTS, appointment));
  }

  aggiornaAppuntamento(id: number, appointment: Appuntamento): Promise<unknown> {
    return this.write(this.rest.doPut(`${APPOINTMENTS}/${id}`, appointment));
  }

  /** `deleteAll` is 0 for this occurrence only, 1 for this and all later ones, 2 for the whole series. */
  eliminaAppuntamento(query: Query & { readonly deleteAll: 0 | 1 | 2 }, id: number): Promise<unknown> {
    return this.write(this.rest.doDelete(`${APPOINTMENTS}/${id}`, query));
  }

  eliminaNotifica(id: number): Promise<unknown> {
    return this.write(this.rest.doDelete(`${CALENDAR}/notifiche/${id}/`));
  }

  private read(name: string, address: string, query?: Query): Promise<readonly Occorrenza[]> {
    return this.cache.getCached(
      `CalendarioServices_${name}`,
      () => onlyList(this.rest.doGet<readonly Occorrenza[]>(address, query)),
      query,
    );
  }

  private async write<T>(write: Promise<T>): Promise<T> {
    const answer = await write.catch(rejectBody);
    READS.forEach((name) => this.cache.resetCacheByKey(`CalendarioServices_${name}`));
    return answer;
  }
}
