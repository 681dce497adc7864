import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { rejectBody } from '../../kastrel-core/http/failure';
import { ERRORE_CONNESSIONE, isOutcomeUnknown } from '../../kastrel-core/session/ok-state';
import { CallRequest, Operation } from '../approval/operation';
import { InformazioniAutenticazione } from '../approval/authorisation';
import { LegacyAuth, toInfo, toLegacyCredential } from './legacy-auth';

type Answer = { readonly 'kastrel.hb.ws.auth.auth'?: LegacyAuth } | null;

/** A call has brought no answer yet. */
const waiting = (informazioniAutenticazioneDispositiva?: InformazioniAutenticazione) => ({
  stato: 'ATTENDERE',
  informazioniAutenticazioneDispositiva,
});

/** The approval of a request on the older services, which know of one at a time. */
@Injectable({ providedIn: 'root' })
export class LegacyAuthServices {
  private readonly rest = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly endpoint = inject(Endpoint);

  /** As something to approve: nothing is carried out before it is confirmed. */
  operation(): Pick<Operation<never>, 'ask' | 'send' | 'mayLapse'> {
    return {
      ask: (call) => (call ? this.startCall(call) : this.getInfoDispositivaOldGen().then(toInfo)),
      send: async (credential, by) => {
        if (by === 'call') {
          await this.waitForCall();
          await this.autorizzaDispositivaOldGen({
            'kastrel.hb.ws.auth.credenzialeNumeroVerde': { captchaAnswer: '' },
          });
        } else if (Object.keys(credential).length) {
          await this.autorizzaDispositivaOldGen(toLegacyCredential(credential));
        }
        return { stato: 'OK' };
      },
      mayLapse: true,
    };
  }

  async getInfoDispositivaOldGen(): Promise<LegacyAuth> {
    const answer = await this.rest.doGet<Answer>(this.address('')).catch(rejectBody);
    const auth = answer?.['kastrel.hb.ws.auth.auth'];
    if (!auth) throw new TypeError('The answer names no credential');
    return auth;
  }

  /** Any answer to it is a yes. */
  async autorizzaDispositivaOldGen(credential: object): Promise<void> {
    await this.rest.doPost(this.address('/credenziale'), credential).catch(rejectUnlessLost);
    this.cache.resetCacheDispositive();
  }

  private async startCall({ chiamataUscente: daEstero }: CallRequest): Promise<InformazioniAutenticazione> {
    const variant = { 'kastrel.hb.ws.auth.infoAuth': { daEstero } };
    await this.rest.doPut(this.address('/info'), variant).catch(rejectBody);
    const answer = await this.rest.doPost<Answer>(this.address('/inizializzaPasso')).catch(rejectBody);
    return toInfo({ stato: 'Dispositiva', tipoPasso: 'NumeroVerde', ...answer?.['kastrel.hb.ws.auth.auth'] });
  }

  /** Rejects as long as the customer is on the telephone, which may take the connection away from the app. */
  private async waitForCall(): Promise<void> {
    const auth = await this.getInfoDispositivaOldGen().catch((failure: unknown) => {
      if (failure) throw failure;
      throw navigator.onLine ? waiting() : ERRORE_CONNESSIONE;
    });
    if (auth['kastrel.hb.ws.auth.infoPassoNumeroVerde']?.esitoDisponibile !== 'true') {
      throw waiting(toInfo(auth));
    }
  }

  private address(path: string): string {
    return `${this.endpoint.getCurrentEndpoint().tradingUrl}/auth${path}`;
  }
}

/** For `catch`: whether it was done is not known, or the body that says why not. */
export function rejectUnlessLost(failure: HttpErrorResponse): never {
  throw isOutcomeUnknown(failure) ? ERRORE_CONNESSIONE : failure.error;
}
