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
  /** The accounts whose deposits may be listed; `rapporti` are those that may buy one. */
  readonly rapportiInfo: OrderParameters['rapporti'];
}

interface ParametersAnswer extends Pick<DepositParameters, 'parametri'> {
  readonly rapportiAcquisto?: OrderParameters['rapporti'] | null;
  readonly rapportiInfo?: OrderParameters['rapporti'] | null;
}

/** What the bank knows a deposit by. */
type DepositKey = Readonly<{
  codiceRapporto?: number;
  numeroOperazione: Deposit['numeroOperazione'];
}>;

/** The REST client of one product, made while a screen is created. Every read asks the bank again. */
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

  /** The order to approve, with the conditions that the deposit gets. */
  simulaApertura(deposit: Deposit): Promise<Deposit> {
    return this.rest
      .doPost<Deposit>(`${this.path}/simula/apertura`, { ...deposit, id: null })
      .catch(rejectBody);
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

  /** Number of the order that ends a deposit early. */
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

  /** Those of a deposit that is still to be approved. */
  getSimulaCedole(dispoId: Deposit['id'], listino: string): Promise<readonly Cedola[]> {
    return this.read('simulapianocedole', { dispoId, listino });
  }

  stampaCedole(key: DepositKey): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${this.path}/stampa/pianocedole`, key);
  }

  /** What has been done with the deposits of an account. */
  getLog(codiceRapporto?: number): Promise<readonly LogEntry[]> {
    return this.read('log', { codiceRapporto });
  }

  private read<T>(resource: string, query?: Query): Promise<T> {
    return this.rest.doGet<T>(`${this.path}/${resource}`, query).catch(rejectBody);
  }
}
