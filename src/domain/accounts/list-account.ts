import { ChangeDetectionStrategy, Component, Signal, booleanAttribute, inject, input } from '@angular/core';
import type { Rapporto, Saldo } from '@/core/session/types';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { AccountRender } from './account-render';
import { LinkDettagliConto } from './link-dettagli-conto';

/** The part of an `AccountList` that this header needs. */
interface ListOfAccount {
  readonly accounts: Signal<readonly Rapporto[] | undefined>;
  readonly account: Signal<Rapporto | undefined>;
  readonly saldo: Signal<Saldo | null | undefined>;
  readonly choose: (account: Rapporto) => Promise<void>;
}

/**
 * Header of an account's list: the choice of account, its balance, and a link to its details.
 *
 *     <list-account texts="mandatisdd" [list]="list" />
 */
@Component({
  selector: 'list-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LinkDettagliConto, SmartSelector],
  template: `
    <smart-selector
      sharable
      saldoVisible
      [dropdownTitle]="texts() + '.conto.label'"
      [items]="list().accounts()"
      [itemMapper]="render"
      [saldo]="list().saldo()"
      (itemSelected)="list().choose($event)"
    >
      @if (list().account(); as account) {
        <link-dettagli-conto more [texts]="texts()" [conAgenzia]="conAgenzia()" [account]="account" />
      }
    </smart-selector>
  `,
  styles: ':host { display: block; }',
})
export class ListAccount {
  readonly list = input.required<ListOfAccount>();
  /** Prefix of the list's text keys: `conto`, `dettagliConto` and the actions of the details stand below it. */
  readonly texts = input.required<string>();
  /** Shows branch, address and BIC in the details, too. */
  readonly conAgenzia = input(false, { transform: booleanAttribute });

  protected readonly render = inject(AccountRender).smartSelectorRender;
}
