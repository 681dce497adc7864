import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi, Query } from '@/core/http/base-api';
import { Context } from '@/core/http/context';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { okState } from '@/core/session/ok-state';
import { EsitoAutorizzazione, InformazioniAutenticazione } from '@/orders/approval/authorisation';

/** A blocked customer and their bank. */
export interface BlockedUser {
  readonly username: string;
  readonly codiceIstituto: string;
}

export interface ModalitaSblocco {
  /** The first one is preselected. */
  readonly modalitaSblocco?: readonly string[];
  /** Names of the secret questions. */
  readonly domandeSegrete?: readonly string[];
}

export interface Answer {
  readonly name: string;
  readonly risposta: string;
}

export type Esito = EsitoAutorizzazione<never>;

/** Server calls with which blocked customers unlock their own account. All of them are public. */
@Injectable({ providedIn: 'root' })
export class AutosbloccoServices {
  private readonly api = inject(BaseApi);
  private readonly context = inject(Context);
  private readonly env = inject(APP_CONSTS).ENV;

  /** Makes all later requests to the server about this customer. */
  reset({ username, codiceIstituto }: BlockedUser): void {
    this.context.resetContext();
    this.context.setContextVariable('codiceUtente', username);
    this.context.setContextVariable('codiceIstituto', codiceIstituto);
    if (this.env.DEFAULT_CONTEXT_VALUES) {
      this.context.setDefaultParams(this.env.DEFAULT_CONTEXT_VALUES);
    }
  }

  async autosbloccoAttivo(user: BlockedUser): Promise<boolean> {
    const answer = await this.get<{ readonly autoSbloccoAbilitato?: boolean } | null>(
      user,
      'autosbloccoattivo',
    );
    return answer?.autoSbloccoAbilitato === true;
  }

  modalitasblocco(user: BlockedUser): Promise<ModalitaSblocco> {
    return this.get(user, 'modalitasblocco');
  }

  infoAutenticazione(user: BlockedUser, query: Query): Promise<InformazioniAutenticazione> {
    return this.get(user, 'infoAutenticazione', query);
  }

  /** The server also reads the answers from the query. */
  sblocco(user: BlockedUser, answers: readonly Answer[], credenziali: object): Promise<Esito> {
    const domandeSegrete = answers.map(({ name, risposta }) => `${name}|${risposta}`);
    const query = Object.fromEntries(answers.map(({ name, risposta }) => [name, risposta]));
    return this.unlock(user, 'SBLOCCO_DOMANDE', { domandeSegrete, credenziali }, query);
  }

  /** For customers who prove their identity with their e-mail address and tax code. */
  sbloccoAlternativo(user: BlockedUser, mode: string, query: Query, credenziali: object): Promise<Esito> {
    const path = ['SBLOCCO_RESETPIN', 'SBLOCCO_RESETPWD'].includes(mode) ? mode : 'SBLOCCO';
    return this.unlock(user, path, { credenziali }, query);
  }

  private get<T>(user: BlockedUser, resource: string, query?: Query): Promise<T> {
    return this.api.doGet<T>(address(user, resource), query).catch(rejectBody);
  }

  private unlock(user: BlockedUser, mode: string, body: object, query: Query): Promise<Esito> {
    return okState(this.api.doPost<Esito>(address(user, mode, 'sbloccoutente'), body, query));
  }
}

const address = ({ codiceIstituto, username }: BlockedUser, ...steps: string[]) =>
  [
    `${KDM_CONSTS.API_BASE_URL}/public/selfreset`,
    ...[codiceIstituto, username, ...steps].map(encodeURIComponent),
  ].join('/');
