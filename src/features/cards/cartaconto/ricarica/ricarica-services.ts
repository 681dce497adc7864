import { Injectable, inject } from '@angular/core';
import { readAmount } from '@/core/formats/money';
import { ordinaArrayPerKey, serverResultToArray } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import { withoutBranch } from '@/domain/accounts/account-render';
import { ACCOUNT, LegacyAccount } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { TOP_UPS, TopUpKind, TopUpParameters, TopUpState } from './top-up-kinds';

/** An account to debit, as an option of the select field. */
export interface TopUpAccount extends LegacyAccount {
  readonly id: unknown;
  readonly label: string;
}

/** Choices and limits of the top-up form. */
interface TopUpOffer {
  readonly accounts: readonly TopUpAccount[];
  /** Card numbers to choose from; undefined if the service offers no choice. */
  readonly cards?: readonly string[];
  readonly maximum?: number;
  readonly panLength?: number | null;
}

@Injectable({ providedIn: 'root' })
export class RicaricaServices {
  private readonly reads = inject(LegacyReads);

  async getOffer(state: TopUpState): Promise<TopUpOffer> {
    const kind: TopUpKind = TOP_UPS[state];
    const [accounts, limits] = await Promise.all([this.getRapporti(kind), this.getLimits(kind)]);
    return { accounts, ...limits };
  }

  private async getRapporti({ accountsKey, path }: TopUpKind): Promise<readonly TopUpAccount[]> {
    const accounts = await this.reads.list<LegacyAccount>(accountsKey, `${path}/rapporti`, ACCOUNT);
    return ordinaArrayPerKey([...accounts], 'idRapporto').map((account) => ({
      ...account,
      id: account.idRapporto,
      label: `${withoutBranch(account.filialeConto)} ${account.alias || account.intestazione}`,
    }));
  }

  private async getLimits({ path, parameters }: TopUpKind): Promise<Omit<TopUpOffer, 'accounts'>> {
    if (!parameters) return { cards: await this.getCarte() };
    const { type, key = null, maximum } = parameters;
    const said = await this.reads.parameters<TopUpParameters>(key, `${path}/parametri`, type);
    const most = readAmount(said.importoMax);
    return {
      cards: toBooleanSafe(said.selezionaCarte)
        ? serverResultToArray<string | number>(said.carte).map(String)
        : undefined,
      maximum: most === null ? undefined : maximum(most),
      panLength: said.panMaxLength,
    };
  }

  /** The customer's own cards. The customer can also type a number, so a failure only leaves the list empty. */
  private async getCarte(): Promise<readonly string[]> {
    const cards = await this.reads
      .list<{ numeroCarta: string | number }>(
        'CartaVelmoMovimentiServices_getCarte',
        '/carte',
        'kastrel.hb.ws.carte.carta',
      )
      .catch(() => []);
    return cards.map(({ numeroCarta }) => `${numeroCarta}`);
  }
}
