import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';

/** Why the customer must change their password, or should. */
export const SECURITY_CONSTS = {
  CODES: {
    PASSWORD: {
      VALORIZZAZIONE_OBBLIGATORIA: 'VALORIZZAZIONE_OBBLIGATORIA',
      CAMBIAMENTO_OBBLIGATORIO_INIZIALE: 'CAMBIAMENTO_OBBLIGATORIO_INIZIALE',
      CAMBIAMENTO_OBBLIGATORIO_PER_SCADENZA: 'CAMBIAMENTO_OBBLIGATORIO_PER_SCADENZA',
      CAMBIAMENTO_CONSIGLIATO: 'CAMBIAMENTO_CONSIGLIATO',
    },
  },
} as const;

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/sicurezza/credenziali_da_cambiare`;

/** The credentials that a customer must change after the login. */
@Injectable({ providedIn: 'root' })
export class Security {
  private readonly api = inject(BaseApi);

  credentialsToChange<T>(): Promise<T> {
    return this.api.doGet(PATH);
  }

  changePassword<T>(passwords: object): Promise<T> {
    return this.api.doPost(`${PATH}/password`, passwords);
  }

  /** How the change is approved. */
  getInfo<T>(): Promise<T> {
    return this.api.doGet(`${PATH}/infoAutenticazione`);
  }
}
