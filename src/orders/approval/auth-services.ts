import { Injectable, Injector, inject } from '@angular/core';
import { BaseApi, Query } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { withoutErrorPopup } from '@/core/http/call-marks';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { Call, requireStatoOk } from '@/core/session/carried-out';
import { GlobalServices } from '@/core/session/global-services';
import { withPopup } from '@/core/session/popup-reasons';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { CredenzialeDispositiva, EsitoAutorizzazione, InformazioniAutenticazione } from './authorisation';
import { rejectAsNotDone } from './not-done';
import { Operation } from './operation';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/autenticazione/dispo`;

/** Strong customer authentication: loads which credential an operation needs, and sends the operation with it. */
@Injectable({ providedIn: 'root' })
export class AuthServices {
  private readonly rest = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly global = inject(GlobalServices);
  private readonly injector = inject(Injector);

  /**
   * Loads which credential approves an operation. With `eseguiInit` the server also starts the approval on the
   * customer's phone or token; the approval step then shows any error.
   */
  async getInfoDispositiva(funzione: string, query?: Query): Promise<InformazioniAutenticazione> {
    const eseguiInit = this.global.schemaS55() ? false : undefined;
    const ofToken = this.global.schemaS44() ? await this.queryOfToken() : {};
    const all = { eseguiInit, ...query, ...ofToken };
    const address = `${PATH}/${funzione}`;
    return query?.['eseguiInit']
      ? this.rest
          .doGet<InformazioniAutenticazione>(address, all, withoutErrorPopup())
          .catch(withPopup)
          .catch(rejectAsNotDone)
      : this.rest.doGet<InformazioniAutenticazione>(address, all).catch(rejectBody);
  }

  /** Authorises a validated order. Resolves only if the server confirms that it was carried out. */
  autorizzaDispositiva<O>(
    funzione: string,
    idDisposizione: string | number,
    credenziale: CredenzialeDispositiva,
  ): Promise<EsitoAutorizzazione<O>> {
    const id = encodeURIComponent(idDisposizione);
    return this.send((context) =>
      this.rest
        .doPost<EsitoAutorizzazione<O>>(
          `${PATH}/${funzione}/autorizza/${id}`,
          credenziale,
          undefined,
          context,
        )
        .catch(withPopup),
    );
  }

  /** Authorises and carries out an operation in one request; `operazione` contains the credential. */
  operazioneAutenticata<O>(funzione: string, operazione: object): Promise<EsitoAutorizzazione<O>> {
    return this.send((context) =>
      this.rest.doPost(`${PATH}/${funzione}/operazioneAutenticata`, operazione, undefined, context),
    );
  }

  /** The operation that approves an order already validated by the server. */
  ordine<O>(funzione: string, id: string | number, rows?: readonly DetailRow[]): Operation<O> {
    return {
      functionName: funzione,
      id,
      rows,
      ask: (call) => this.getInfoDispositiva(funzione, { idDisposizione: id, ...call }),
      send: (credential) => this.autorizzaDispositiva(funzione, id, credential),
    };
  }

  private async queryOfToken(): Promise<Query> {
    const { TokenSoftware } = await import('@/core/authenticators/token-software');
    return this.injector.get(TokenSoftware).queryOfOrder();
  }

  private async send<O>(call: Call<EsitoAutorizzazione<O>>): Promise<EsitoAutorizzazione<O>> {
    const esito = await requireStatoOk(call);
    this.cache.resetCacheDispositive();
    return esito;
  }
}
