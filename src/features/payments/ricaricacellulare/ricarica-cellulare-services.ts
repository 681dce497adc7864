import { Injectable } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { OrderClient } from '@/orders/order/order-client';
import { Gestore, Ricarica, RicaricaParameters, TaglioRicarica } from './ricarica';

export interface TagliQuery {
  readonly codiceRapporto: number;
  readonly codiceSia: string;
  readonly numeroCellulare: string;
}

@Injectable({ providedIn: 'root' })
export class RicaricaCellulareServices extends OrderClient<RicaricaParameters, Ricarica> {
  constructor() {
    super('RicaricaCellulareServices', '/ricaricacellulare');
  }

  /** Also reads the operators, without which the customer can't fill in the form. */
  override async getParametri(): Promise<RicaricaParameters> {
    const [parameters, gestori] = await Promise.all([super.getParametri(), this.getElencoGestori()]);
    return { ...parameters, gestori };
  }

  getElencoGestori(): Promise<readonly Gestore[]> {
    return this.cache.getParameters('RicaricaCellulareServices_getElencoGestori', () =>
      this.rest.doGet<Gestore[]>(`${this.path}/elencogestori`).catch(rejectBody),
    );
  }

  /** The amounts that the operator offers for this phone number. */
  async getTagliRicarica(query: TagliQuery): Promise<readonly TaglioRicarica[]> {
    const answer = await this.rest
      .doGet<{ readonly tagliRicarica: readonly TaglioRicarica[] }>(`${this.path}/tagliricarica`, {
        ...query,
      })
      .catch(rejectBody);
    return answer.tagliRicarica;
  }
}
