import { Injectable, inject } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { onlyList } from '@/core/http/only-list';
import { GlobalServices } from '@/core/session/global-services';
import { OrderClient, OrderQuery } from '@/orders/order/order-client';
import { F24, F24Parameters } from './f24';

/** A code of the tax office with its description. */
export interface Codice {
  readonly codice: string;
  readonly desc: string;
}

@Injectable({ providedIn: 'root' })
export class F24Services extends OrderClient<F24Parameters, F24> {
  private readonly global = inject(GlobalServices);

  constructor() {
    super('F24Services', '/f24');
  }

  override getInviati(query: OrderQuery): Promise<readonly F24[]> {
    const codiceFiscale = this.global.profiloUtente()?.datiUtente?.datiPersonali?.codiceFiscale;
    return super.getInviati({ ...query, ...(codiceFiscale && { codiceFiscale }) });
  }

  /** `list` is the server's name for a list of codes. A list by province needs the province's code. */
  lookup(list: string, province?: string): Promise<readonly Codice[]> {
    const within = province === undefined ? '' : `/${encodeURIComponent(province)}`;
    const key = `F24Services_get${list[0]!.toUpperCase()}${list.slice(1)}`;
    return this.cache.getParameters(
      key,
      () => onlyList(this.rest.doGet<Codice[]>(`${this.path}/lookup/${list}${within}`)).catch(rejectBody),
      province,
    );
  }
}
