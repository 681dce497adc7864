import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BaseApi } from '../http/base-api';
import { CacheService } from '../http/cache-service';
import { rejectBody } from '../http/failure';
import { KDM_CONSTS } from '../http/kdm-consts';
import { ParameterMap } from './parameters';
import { ProfiloUtente, Rapporto } from './types';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;

/** What the customer may change by hand; only what has changed is sent. */
export interface ProfileChange {
  readonly cellulare?: string;
  readonly email?: string;
  readonly codiceAlias?: string;
}

/** The accounts that one kind of operation may use, and the one it starts with. */
export interface GruppoPredefinito {
  readonly codiceCategoria: string;
  readonly rapportiAbilitati: readonly number[];
  /** By the id of the account. */
  readonly rapportiIntestazioni?: Readonly<
    Record<string, Pick<Rapporto, 'intestazione' | 'codiceRapportoFormattatoPerTipo'>>
  > | null;
  readonly codiceRapportoPredefinito: number | null;
}

export interface RapportiPredefiniti {
  readonly rapportiPredefiniti: readonly GruppoPredefinito[];
}

/** The customer's data and settings at the bank. Every read asks the server, unless its comment says otherwise. */
@Injectable({ providedIn: 'root' })
export class Profile {
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly http = inject(HttpClient);

  async getProfiloUtente(): Promise<ProfiloUtente> {
    const profile = await this.api.doGet<ProfiloUtente>(`${USER}/profili`).catch(rejectBody);
    // Who has no account need not have a list of them.
    return profile && { ...profile, rapporti: profile.rapporti ?? [] };
  }

  /** What the bank allows him, which may be nothing in particular. Read once a session. */
  async getParametri(): Promise<{ readonly parametri: ParameterMap }> {
    const answer = await this.cache.getParameters('Profile_getParametri', () =>
      this.api.doGet<{ parametri?: ParameterMap | null } | null>(`${USER}/profili/parametri`),
    );
    return { parametri: answer?.parametri ?? {} };
  }

  /** Name and holder's data, as they are now. */
  getRegistry<T>(): Promise<T> {
    return this.api.doGet(`${USER}/profili/anagrafe`);
  }

  /** The same, read once a session, for screens that show them beside an account. */
  getProfiloAnagrafe<T>(): Promise<Readonly<T>> {
    return this.cache.getCached('Profile_getProfiloAnagrafe', () => this.getRegistry<T>());
  }

  /** Addresses and contacts. */
  getDatiCompleti<T>(): Promise<T> {
    return this.api.doGet(`${USER}/profili/daticompleti`);
  }

  getDatiPersonaliParametri(): Promise<{ readonly parametri: ParameterMap }> {
    return this.api.doGet(`${USER}/profili/datipersonali/parametri`);
  }

  /** The change is an order, which then waits for its approval. */
  updateProfile(change: ProfileChange): Promise<{ readonly id: { readonly codiceDisposizione: string } }> {
    return this.api.doPut(`${USER}/profili`, change);
  }

  /** Daily and monthly limits, and what is used of them. */
  getLimiti<T>(): Promise<T> {
    return this.api.doGet(`${USER}/limiti`);
  }

  /** Ranges and steps of the limits. */
  getLimitiParametri<T>(): Promise<T> {
    return this.api.doGet(`${USER}/limiti/parametri`);
  }

  getRapporti(): Promise<readonly Rapporto[]> {
    return this.api.doGet<readonly Rapporto[]>(`${USER}/rapporti`).catch(rejectBody);
  }

  /** Sends the account with its new alias. */
  aggiornaRapporti(rapporto: Rapporto): Promise<Rapporto> {
    return this.api.doPut<Rapporto>(`${USER}/rapporti`, rapporto).catch(rejectBody);
  }

  /** The account's details as a PDF. */
  stampaDettagliRapporto(codiceRapporto: number): Promise<ArrayBuffer> {
    const address = `${USER}/profili/stampa/dettaglio`;
    return firstValueFrom(
      this.http.get(address, { params: { codiceRapporto }, responseType: 'arraybuffer' }),
    ).catch(rejectBody);
  }

  getRapportiPredefiniti(): Promise<RapportiPredefiniti> {
    return this.api.doGet<RapportiPredefiniti>(`${USER}/rapporti/predefiniti`).catch(rejectBody);
  }

  putRapportiPredefiniti(rapporti: RapportiPredefiniti): Promise<unknown> {
    return this.api.doPut(`${USER}/rapporti/predefiniti`, rapporti).catch(rejectBody);
  }

  /** Communication channels and alerts. */
  getNotifiche<T>(): Promise<T> {
    return this.api.doGet<T>(`${USER}/notifiche`).catch(rejectBody);
  }

  /** The picture as a data address; the empty text removes it. */
  setImageProfile(immagine: string): Promise<unknown> {
    return this.api.doPut(`${USER}/profili/immagine`, { id: '1', immagine, nomeImmagine: `${Date.now()}` });
  }
}
