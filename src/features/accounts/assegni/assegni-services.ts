import { Injectable, inject } from '@angular/core';
import type { ServerDate } from '@/core/formats/dates';
import type { Amount } from '@/core/formats/number-format';
import { BaseApi, Query } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { withField, withList } from '@/core/http/with-field';
import type { ParameterMap } from '@/core/session/parameters';
import type { Rapporto } from '@/core/session/types';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/assegni`;

type Accounts = readonly { readonly rapporto: Rapporto }[];

interface ParametriAssegni {
  /** Null if the customer has no such accounts. */
  readonly rapportiItalia?: Accounts | null;
  readonly rapportiEstero?: Accounts | null;
  readonly parametri: ParameterMap;
}

export interface Carnet {
  readonly dataRilascio?: ServerDate;
  readonly descrizioneTipoCarnet?: string | null;
  readonly primoAssegno: number;
  readonly ultimoAssegno: number;
  /** One code per cheque, in the order of their numbers; blank for a cheque without a state to show. */
  readonly stato: readonly string[];
}

export interface AssegniItalia {
  readonly datiGenerali?: {
    readonly numeroTotaleCarnet?: number;
    readonly totaleAssegniManoCliente?: number;
  } | null;
  readonly carnet: readonly Carnet[];
}

export interface AssegnoEstero {
  readonly numero: number | string;
  readonly stato: string;
  readonly importo?: Amount;
  readonly divisa?: string | null;
  readonly descrizioneBlocco?: string | null;
  readonly note?: string | null;
}

/** The cheques of the customer's accounts. */
@Injectable({ providedIn: 'root' })
export class AssegniServices {
  private readonly cache = inject(CacheService);
  private readonly rest = inject(BaseApi);

  getParameters(): Promise<ParametriAssegni> {
    const read = () => withField(this.rest.doGet<ParametriAssegni>(`${PATH}/parametri`), 'parametri');
    return this.cache.getParameters('AssegniServices_getParametri', read).catch(rejectBody);
  }

  getAssegniItalia({ id }: Rapporto): Promise<AssegniItalia> {
    return this.read('getAssegniItalia', 'assegniItalia', 'carnet', { codiceRapporto: id });
  }

  getAssegniEstero({ id, categoria }: Rapporto): Promise<{ readonly assegni: readonly AssegnoEstero[] }> {
    return this.read('getAssegniEstero', 'assegniEstero', 'assegni', {
      codiceRapporto: id,
      categoria: categoryWord(categoria),
    });
  }

  stampaDettaglioItalia({ id }: Rapporto, { primoAssegno, ultimoAssegno }: Carnet): Promise<ArrayBuffer> {
    return this.print('italia', { contoAddebito: id, primoAssegno, ultimoAssegno });
  }

  stampaDettaglioEstero({ id, categoria }: Rapporto, { numero }: AssegnoEstero): Promise<ArrayBuffer> {
    return this.print('estero', { contoAddebito: id, categoria: categoryWord(categoria), numero });
  }

  private read<T>(method: string, resource: string, field: string, query?: Query): Promise<Readonly<T>> {
    const read = () => withList(this.rest.doGet<T>(`${PATH}/${resource}`, query), field);
    return this.cache.getCached(`AssegniServices_${method}`, read, query).catch(rejectBody);
  }

  private print(country: string, query: Query): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${PATH}/stampa/dettaglio/${country}`, query).catch(rejectBody);
  }
}

/** The server expects the text "null" if the account has no category. */
const categoryWord = (categoria: string | null | undefined) => categoria ?? 'null';
