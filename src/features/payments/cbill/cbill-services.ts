import { Injectable } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { onlyList } from '@/core/http/only-list';
import { readParameters } from '@/core/session/parameters';
import { OrderClient, OrderQuery, Shortcuts } from '@/orders/order/order-client';
import { Biller, CBILL_PARAMETERS, CBill, CBillParameters, Fattura } from './cbill';

/** Where to look for the search text: in the biller's name, tax code or code. */
export type BillerKey = 'Denom' | 'IdFisc' | 'Codice';

export interface BillerQuery {
  readonly requestOption: BillerKey;
  /** The search text; null until the customer has typed one. */
  readonly requestParam?: string | null;
  readonly soloPreferiti: boolean;
}

export interface FattureQuery {
  /** Tax code. */
  readonly cf: string;
  /** Id of the account. */
  readonly codiceRapporto: number;
  readonly dataInizio?: string | null;
  readonly dataFine?: string | null;
  readonly stato?: string;
}

const BILLERS = 'CBillServices_ricercaBiller';

@Injectable({ providedIn: 'root' })
export class CBillServices extends OrderClient<CBillParameters, CBill> {
  constructor() {
    super('CBillServices', '/cbill');
  }

  /** Sorts both lists, newest first. */
  override async getInviatiBozze(
    query: OrderQuery,
    sent?: OrderQuery,
    drafts?: OrderQuery,
  ): Promise<Shortcuts<CBill>> {
    const { inviati, bozze } = await super.getInviatiBozze(query, sent, drafts);
    return {
      inviati: newestFirst(inviati, ({ dataInserimento }) => dataInserimento),
      bozze: newestFirst(bozze, ({ bozza }) => bozza?.dataUltimaModifica),
    };
  }

  ricercaBiller(query: BillerQuery): Promise<readonly Biller[]> {
    return this.cache.getCached(
      BILLERS,
      () => onlyList(this.rest.doGet<Biller[]>(`${this.path}/biller`, { ...query })).catch(rejectBody),
      query,
    );
  }

  async aggiungiAiPreferiti(biller: Biller): Promise<void> {
    const { codiceBiller, intestazione, informazioniAggiuntive, servizi } = biller;
    const body = { codiceBiller, intestazione, informazioniAggiuntive, servizi };
    await this.rest.doPut(`${this.path}/biller/preferiti`, body).catch(rejectBody);
    this.cache.resetCacheByKey(BILLERS);
  }

  async rimuoviDaiPreferiti(codiceBiller: string): Promise<void> {
    await this.rest.doDelete(`${this.biller(codiceBiller)}/preferiti`).catch(rejectBody);
    this.cache.resetCacheByKey(BILLERS);
  }

  getFatture(codiceBiller: string, query: FattureQuery): Promise<readonly Fattura[]> {
    return this.rest.doGet<Fattura[]>(`${this.biller(codiceBiller)}/fattura`, { ...query }).catch(rejectBody);
  }

  /** The tax codes of the account's holders. */
  getCodiciFiscali(codiceRapporto: number): Promise<readonly string[]> {
    return this.cache.getParameters(
      'CBillServices_getCodiciFiscali',
      () => this.rest.doGet<string[]>(`${this.path}/codicefiscale/${codiceRapporto}`).catch(rejectBody),
      codiceRapporto,
    );
  }

  private biller(code: string): string {
    return `${this.path}/biller/${encodeURIComponent(code)}`;
  }
}

/** The client for the car tax. Its parameters include the only biller to whom this tax is paid. */
@Injectable({ providedIn: 'root' })
export class CarTaxServices extends CBillServices {
  override async getParametri(): Promise<CBillParameters> {
    const parameters = await super.getParametri();
    const { billerBolloAci } = readParameters(CBILL_PARAMETERS, parameters.parametri ?? {});
    const billers = await this.ricercaBiller({
      requestOption: 'Codice',
      requestParam: billerBolloAci,
      soloPreferiti: false,
    }).catch(() => []);
    return { ...parameters, carTaxBiller: billers[0] };
  }
}

function newestFirst(
  orders: readonly CBill[] | undefined,
  dateOf: (order: CBill) => string | null | undefined,
): readonly CBill[] | undefined {
  return orders && [...orders].sort((a, b) => (dateOf(b) ?? '').localeCompare(dateOf(a) ?? ''));
}
