import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseApi, Query } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { rejectBody } from '../../kastrel-core/http/failure';
import { KDM_CONSTS } from '../../kastrel-core/http/kdm-consts';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { okState } from '../../kastrel-core/session/ok-state';
import { CredenzialeDispositiva, EsitoAutorizzazione, InformazioniAutenticazione } from './authorisation';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/autenticazione/dispo`;

/** Strong authentication of operations: which credential one needs, and the operation itself with it. */
@Injectable({ providedIn: 'root' })
export class AuthServices {
  private readonly rest = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly global = inject(GlobalServices);

  /** Which credential approves an operation. With `eseguiInit` the server also sends it to the customer's device. */
  getInfoDispositiva(funzione: string, query?: Query): Promise<InformazioniAutenticazione> {
    const eseguiInit = this.global.schemaS55() ? false : undefined;
    return this.rest
      .doGet<InformazioniAutenticazione>(`${PATH}/${funzione}`, { eseguiInit, ...query })
      .catch(rejectBody);
  }

  /** Sends the authorisation of a checked order; resolves only when the server says that it is done. */
  autorizzaDispositiva<O>(
    funzione: string,
    idDisposizione: string | number,
    credenziale: CredenzialeDispositiva,
  ): Promise<EsitoAutorizzazione<O>> {
    const id = encodeURIComponent(idDisposizione);
    return this.send(`${PATH}/${funzione}/autorizza/${id}`, credenziale);
  }

  /** An operation that is authorised and carried out in one call; `operazione` holds its credential. */
  operazioneAutenticata<O>(funzione: string, operazione: object): Promise<EsitoAutorizzazione<O>> {
    return this.send(`${PATH}/${funzione}/operazioneAutenticata`, operazione);
  }

  private async send<O>(address: string, body: object): Promise<EsitoAutorizzazione<O>> {
    const call = this.rest.doPost<EsitoAutorizzazione<O>>(address, body);
    const esito = await okState(
      call.catch((failure: HttpErrorResponse) => {
        // It may be done all the same: the movements that the customer looks it up in are read again.
        if (!failure.status || failure.status >= 500) this.cache.resetCacheDispositive();
        throw failure;
      }),
    );
    this.cache.resetCacheDispositive();
    return esito;
  }
}
