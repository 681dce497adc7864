import { Injectable } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { withField } from '@/core/http/with-field';
import { OrderParameters } from '@/orders/order/order';
import { OrderClient, OrderQuery, Shortcuts } from '@/orders/order/order-client';
import { Mandate } from './mandate';

/** The server expects a draft's date as `dataUltimoAggiornamento`, but returns it as `dataUltimaModifica`. */
const asDraft = ({ bozza, ...mandate }: Mandate) =>
  ({ ...mandate, bozza: { dataUltimoAggiornamento: bozza?.dataUltimaModifica } }) as unknown as Mandate;

@Injectable({ providedIn: 'root' })
export class MandatiSDDServices extends OrderClient<OrderParameters, Mandate> {
  constructor() {
    super('MandatiSDDServices', '/mandatisdd');
  }

  /** The parameters for a new mandate, or for the list of mandates. */
  override getParametri(
    funzione: 'MANDATISDDDISPO' | 'MANDATISDDINFO' = 'MANDATISDDDISPO',
  ): Promise<OrderParameters> {
    return this.cache.getParameters(
      'MandatiSDDServices_getParametri',
      () =>
        withField(this.rest.doGet<OrderParameters>(`${this.path}/parametri`, { funzione }), 'rapporti').catch(
          rejectBody,
        ),
      funzione,
    );
  }

  /** The lists of mandates have query parameters of their own. Drafts can't be filtered by scheme. */
  override getInviatiBozze(
    { codiceRapporto, schema, ordinamento }: OrderQuery,
    sent?: OrderQuery,
    drafts?: OrderQuery,
  ): Promise<Shortcuts<Mandate>> {
    return super.getInviatiBozze(
      { ordinamento },
      sent && { contoAddebito: codiceRapporto, schema, numeroMandati: sent['numeroRisultati'] },
      drafts && { codiceRapporto, ...drafts },
    );
  }

  /** Reads the complete mandate. `query` contains the account. */
  getDettagli(query: OrderQuery, id: Mandate['id']): Promise<Mandate> {
    const address = `${this.path}/inviati/${encodeURIComponent(String(id))}`;
    return this.cache.getCached(
      'MandatiSDDServices_getDettagli',
      () => this.rest.doGet<Mandate>(address, query).catch(rejectBody),
      query,
      id ?? undefined,
    );
  }

  override salvaBozza(mandate: Mandate): Promise<Mandate> {
    return super.salvaBozza(asDraft(mandate));
  }

  override aggiornaBozza(mandate: Mandate): Promise<Mandate> {
    return super.aggiornaBozza(asDraft(mandate));
  }

  override eliminaBozza(mandate: Mandate): Promise<unknown> {
    return super.eliminaBozza(mandate, { codiceRapporto: mandate.contoAddebito });
  }
}
