import { Injectable } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { OrderClient } from '@/orders/order/order-client';
import { BonificoEstero, ParametriEstero, Sportelli } from './estero';

@Injectable({ providedIn: 'root' })
export class BonificoEsteroServices extends OrderClient<ParametriEstero, BonificoEstero> {
  constructor() {
    super('BonificoEsteroServices', '/bonifici/esteri');
  }

  /** The exchange rate: units of the currency for one euro. */
  getDivisa(code: string): Promise<{ readonly cambio: number }> {
    return this.read('getDivisa', `divisa/${encodeURIComponent(code)}`);
  }

  /** Searches the banks of a country by a part of their name. */
  getBic(countryCode: string, denominazioneBanca: string): Promise<Sportelli> {
    return this.read('getBic', 'bic', { countryCode, denominazioneBanca });
  }

  private read<T>(method: string, resource: string, query?: Readonly<Record<string, string>>): Promise<T> {
    return this.cache.getCached(
      `BonificoEsteroServices_${method}`,
      () => this.rest.doGet<T>(`${this.path}/${resource}`, query).catch(rejectBody),
      query,
      resource,
    );
  }
}
