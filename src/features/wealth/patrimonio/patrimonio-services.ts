import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import type { PosizioneGlobale } from './posizione-globale';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/posizioneGlobale`;

/** Nothing is cached, so every call returns current values. */
@Injectable({ providedIn: 'root' })
export class PatrimonioServices {
  private readonly rest = inject(BaseApi);

  getPosizioneGlobale(): Promise<PosizioneGlobale> {
    return this.rest.doGet(PATH);
  }

  stampa(): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${PATH}/stampa`);
  }

  stampaDettaglio(codiceMandato: string | null | undefined): Promise<ArrayBuffer> {
    return this.rest.readDocument(`${PATH}/stampa/dettaglio`, { codiceMandato });
  }
}
