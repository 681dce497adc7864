import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';
import { withField, withList } from '@/core/http/with-field';
import type { Day, ServerDate } from '@/core/formats/dates';
import type { Rapporto } from '@/core/session/types';
import { estraiRapporti, ordinaArrayPerKey } from '@/core/utility/lists';
import type { Movimento, MovimentiParametri } from '../accounts/movimenti';
import { PfmServices } from '../spending/pfm-services';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;
const RULES = `${USER}/categorization-rule`;

/** Stands for all accounts where an account's id is expected. */
export const ALL_ACCOUNTS = 'TUTTI';
export type ChosenAccount = number | typeof ALL_ACCOUNTS;

export type Comparto = 'ENTRATE' | 'USCITE' | 'INVESTIMENTI';

/** A movement of any of the customer's accounts. */
export interface MovimentoGestito extends Movimento {
  /** Code of the movement's account. */
  readonly strumento: number;
  readonly comparto?: Comparto | null;
}

export interface ParametriGestioneMovimenti extends MovimentiParametri {
  /** The default period, if the bank sets one. */
  readonly dataIniziale?: ServerDate;
  readonly dataFinale?: ServerDate;
}

export interface PeriodoMovimenti {
  readonly dataFinale: Day;
  readonly dataIniziale: Day;
}

/** Puts movements with the keyword in their description into the category. */
export interface UserCategorizationRule {
  /** Given by the server; null in a new rule. */
  readonly id: number | null;
  readonly category: string | number;
  /** `transactionType`, `product` and `outflow` are only set in a rule that was made from a movement. */
  readonly transactionType: string | null;
  readonly keyword: string;
  readonly product: number | null;
  readonly outflow: boolean | null;
}

export type AccountWithLabel = Rapporto & { readonly label: string };

/** Movements of several accounts at once, and the rules that categorise them. Calls reject with the error's body. */
@Injectable({ providedIn: 'root' })
export class GestioneMovimentiService {
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly pfm = inject(PfmServices);

  getParameters(): Promise<ParametriGestioneMovimenti> {
    return this.cache
      .getParameters('GestioneMovimentiService_getParametri', () =>
        withField(this.api.doGet<ParametriGestioneMovimenti>(`${USER}/movimenti/parametri`), 'rapporti'),
      )
      .catch(rejectBody);
  }

  /** The customer's accounts, the default one first. */
  async getAccounts(): Promise<readonly AccountWithLabel[]> {
    return ordinaArrayPerKey(estraiRapporti((await this.getParameters()).rapporti), 'predefinito');
  }

  async getMovimenti(
    periodo: PeriodoMovimenti,
    accounts: readonly Rapporto[],
  ): Promise<readonly MovimentoGestito[]> {
    const strumenti = accounts.map((rapporto) => ({ saldoRapporto: { rapporto } }));
    const request = this.api.doPost<{ readonly movimenti: readonly MovimentoGestito[] }>(
      `${USER}/movimenti/gestioneMovimenti`,
      { strumenti },
      { ...periodo },
    );
    const { movimenti } = await withList(request, 'movimenti').catch(rejectBody);
    return movimenti;
  }

  getRegole(): Promise<readonly UserCategorizationRule[]> {
    return onlyList(this.api.doGet<readonly UserCategorizationRule[]>(`${RULES}/user`)).catch(rejectBody);
  }

  /** The categories that a rule can use, with their names. */
  getParametri(): Promise<{
    readonly categoryList: readonly { readonly category: string | number; readonly name: string }[] | null;
  }> {
    return this.api.doGet<never>(`${RULES}/parametri`).catch(rejectBody);
  }

  salvaRegola(rule: UserCategorizationRule): Promise<unknown> {
    return this.change(this.api.doPost(`${RULES}/user`, rule));
  }

  /** Resolves with null when the rule has been deleted. */
  getRegola(id: number): Promise<UserCategorizationRule | null> {
    return this.api.doGet<UserCategorizationRule | null>(`${RULES}/user/${id}`).catch(rejectBody);
  }

  modificaRegolaProfilo(id: number, rule: UserCategorizationRule): Promise<unknown> {
    return this.change(this.api.doPut(`${RULES}/user/${id}`, rule));
  }

  eliminaRegola(id: number): Promise<unknown> {
    return this.change(this.api.doDelete(`${RULES}/user/${id}`));
  }

  private async change(request: Promise<unknown>): Promise<unknown> {
    const answer = await request.catch(rejectBody);
    this.pfm.filed();
    return answer;
  }
}
