import { Injectable } from '@angular/core';
import { Query } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { OrderClient, OrderQuery, Shortcuts } from '@/orders/order/order-client';
import { Changed, Modifica } from './modifica';
import { MovimentoContabile, StandingOrder, StandingOrderParameters } from './standing-order';

type Code = string | number | null | undefined;

@Injectable({ providedIn: 'root' })
export class BonificiPeriodiciServices extends OrderClient<StandingOrderParameters, StandingOrder> {
  constructor() {
    super('BonificiPeriodiciServices', '/ripetitivi');
  }

  /** Sorts the drafts, newest first. */
  override async getInviatiBozze(
    { codiceRapporto }: OrderQuery,
    sent?: OrderQuery,
    drafts?: OrderQuery,
  ): Promise<Shortcuts<StandingOrder>> {
    const { inviati, bozze } = await super.getInviatiBozze({ codiceRapporto }, sent, drafts);
    const changed = ({ bozza }: StandingOrder) => bozza?.dataUltimaModifica ?? '';
    return {
      inviati,
      bozze: bozze && [...bozze].sort((one, other) => changed(other).localeCompare(changed(one))),
    };
  }

  getDettagli(codiceRapporto: Code, codice: Code): Promise<StandingOrder> {
    return this.ofOrder('getDettagli', this.sent(codice), codiceRapporto, codice);
  }

  getMovimentiContabili(codiceRapporto: Code, codice: Code): Promise<readonly MovimentoContabile[]> {
    const address = `${this.path}/inviati/movimenticontabili/${encodeURIComponent(codice ?? '')}`;
    return this.ofOrder('getMovimentiContabili', address, codiceRapporto, codice);
  }

  /** Has the server check a change to an existing standing order. */
  validateModifica(change: Modifica): Promise<Changed> {
    const { codiceDisposizione, codiceRapporto } = change;
    return this.rest
      .doPut<Changed>(this.sent(codiceDisposizione), change, { codiceRapporto } as Query)
      .catch(rejectBody);
  }

  /** Reads a printable PDF of the payment. */
  stampaDettaglioContabili(movement: MovimentoContabile): Promise<ArrayBuffer> {
    const query = { codiceRapporto: movement.rapporto };
    return this.rest.readDocument(`${this.path}/stampa/movimentocontabile`, query, movement);
  }

  private sent(codice: Code): string {
    return `${this.path}/inviati/${encodeURIComponent(codice ?? '')}`;
  }

  private ofOrder<T>(method: string, address: string, codiceRapporto: Code, codice: Code): Promise<T> {
    const query = { codiceRapporto };
    return this.cache.getCached(
      `BonificiPeriodiciServices_${method}`,
      () => this.rest.doGet<T>(address, query).catch(rejectBody),
      query,
      codice ?? undefined,
    );
  }
}
