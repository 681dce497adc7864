import { rejectBody } from '@/core/http/failure';
import type { Query } from '@/core/http/base-api';
import type { OrderParameters } from '@/orders/order/order';
import { OrderClient, OrderQuery } from '@/orders/order/order-client';
import type { Deposit } from './deposit';
import type { Cedola } from './coupon-plan';
import type { LogEntry } from './deposit-log';
import type { Listino } from './price-list';
import type { DepositProduct } from './products';

export interface DepositParameters extends OrderParameters {
  /** Accounts whose deposits can be listed. `rapporti` has those that can buy deposits. */
  readonly rapportiInfo: OrderParameters['rapporti'];
}

interface ParametersAnswer extends Pick<DepositParameters, 'parametri'> {
  readonly rapportiAcquisto?: OrderParameters['rapporti'] | null;
  readonly rapportiInfo?: OrderParameters['rapporti'] | null;
}

/** Identifies a deposit at the bank. */
type DepositKey = Readonly<{
  codiceRapporto?: number;
  numeroOperazione: Deposit['numeroOperazione'];
}>;

/** REST client of one product. Create it in an injection context. Nothing is cached. */
export class TimeDepositServices extends OrderClient<DepositParameters, Deposit> {
  constructor({ path }: DepositProduct) {
    super('TimeDepositServices', path);
  }

  override async getParametri(): Promise<DepositParameters> {
    const { parametri, rapportiAcquisto, rapportiInfo } = await this.read<ParametersAnswer>('parametri');
    return { parametri, rapporti: rapportiAcquisto ?? [], rapportiInfo: rapportiInfo ?? [] };
  }

  override getInviati({ codiceRapporto }: OrderQuery): Promise<readonly Deposit[]> {
    return this.read('inviati', { codiceRapporto });
  }

  override getBozze({ codiceRapporto }: OrderQuery): Promise<readonly Deposit[]> {
    return this.read('bozze', { codiceRapporto });
  }

  getListini(): Promise<readonly Listino[]> {
    return this.read('listini');
  }

  /** Returns the order to approve, with the conditions of the deposit. The response may lack the account to debit. */
  async simulaApertura(deposit: Deposit): Promise<Deposit> {
    const order = await this.rest
      .doPost<Deposit>(`${this.path}/simula/apertura`, { ...deposit, id: null })
      .catch(rejectBody);
    return { ...order, contoAddebito: order?.contoAddebito ?? deposit.contoAddebito };
  }

  getVincoli(query: Query): Promise<readonly Deposit[]> {
    return this.read('lista', query);
  }

  getDettaglio(key: DepositKey): Promise<Deposit> {
    return this.read('dettaglio', key);
  }

  stampaVincolo(key: DepositKey): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${this.path}/stampa/dettaglio`, key);
  }

  /** Id of the order that ends a deposit early. */
  async simulaEstinzione({ codiceRapporto, numeroOperazione }: DepositKey): Promise<string | number> {
    const { id } = await this.read<{ readonly id: { readonly codiceDisposizione: string | number } }>(
      'simula/estinzione',
      { contoAddebito: codiceRapporto, numeroOperazione },
    );
    return id.codiceDisposizione;
  }

  getCedole(key: DepositKey): Promise<readonly Cedola[]> {
    return this.read('pianocedole', key);
  }

  /** Coupons of a deposit that isn't approved yet. */
  getSimulaCedole(dispoId: Deposit['id'], listino: string): Promise<readonly Cedola[]> {
    return this.read('simulapianocedole', { dispoId, listino });
  }

  stampaCedole(key: DepositKey): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${this.path}/stampa/pianocedole`, key);
  }

  getLog(codiceRapporto?: number): Promise<readonly LogEntry[]> {
    return this.read('log', { codiceRapporto });
  }

  private read<T>(resource: string, query?: Query): Promise<T> {
    return this.rest.doGet<T>(`${this.path}/${resource}`, query).catch(rejectBody);
  }
}
