import { Injectable, inject } from '@angular/core';
import { BaseApi } from '../kastrel-core/http/base-api';
import { KDM_CONSTS } from '../kastrel-core/http/kdm-consts';
import { ParameterMap } from '../kastrel-core/session/parameters';
import { LS_KEYS } from '../kastrel-core/storage/consts';
import { StorageService } from '../kastrel-core/storage/storage-service';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;

/** What the customer may change by hand; only what has changed is sent. */
export interface ProfileChange {
  readonly cellulare?: string;
  readonly email?: string;
  readonly codiceAlias?: string;
}

/** The customer's own data. Every read asks the server. */
@Injectable({ providedIn: 'root' })
export class Profile {
  private readonly api = inject(BaseApi);
  private readonly storage = inject(StorageService);

  /** Name and holder's data. */
  getRegistry<T>(): Promise<T> {
    return this.api.doGet(`${USER}/profili/anagrafe`);
  }

  /** Addresses and contacts. */
  getDatiCompleti<T>(): Promise<T> {
    return this.api.doGet(`${USER}/profili/daticompleti`);
  }

  getDatiPersonaliParametri(): Promise<{ readonly parametri: ParameterMap }> {
    return this.api.doGet(`${USER}/profili/datipersonali/parametri`);
  }

  /** Daily and monthly limits, and what is used of them. */
  getLimiti<T>(): Promise<T> {
    return this.api.doGet(`${USER}/limiti`);
  }

  /** Ranges and steps of the limits. */
  getLimitiParametri<T>(): Promise<T> {
    return this.api.doGet(`${USER}/limiti/parametri`);
  }

  /** The change is an order, which then waits for its approval. */
  updateProfile(change: ProfileChange): Promise<{ readonly id: { readonly codiceDisposizione: string } }> {
    return this.api.doPut(`${USER}/profili`, change);
  }

  /** The picture as a data address; the empty text removes it. */
  setImageProfile(immagine: string): Promise<unknown> {
    return this.api.doPut(`${USER}/profili/immagine`, { id: '1', immagine, nomeImmagine: `${Date.now()}` });
  }

  /** Keeps the picture on the device, for the side menu and the login page. */
  setLsImageProfile(image: string | null): Promise<unknown> {
    return this.storage.setItem(LS_KEYS.LS_IMAGE_PROFILE, image || null);
  }

  getLsImageProfile(): Promise<string | null> {
    return this.storage.getItem<string>(LS_KEYS.LS_IMAGE_PROFILE);
  }
}
