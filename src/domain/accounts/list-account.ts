import { ChangeDetectionStrategy, Component, Signal, booleanAttribute, inject, input } from '@angular/core';
import type { Rapporto, Saldo } from '@/core/session/types';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { AccountRender } from './account-render';
import { LinkDettagliConto } from './link-dettagli-conto';

/** An `AccountList`. */
interface ListOfAccount {
  readonly accounts: Signal<readonly Rapporto[] | undefined>;
  readonly account: Signal<Rapporto | undefined>;
  readonly saldo: Signal<Saldo | null | undefined>;
  readonly choose: (account: Rapporto) => Promise<void>;
}

/**
 * Heads the list of an account: the choice of it, what it holds, and the way to its details.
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
  /** Path of the text keys of the list, with `conto`, `dettagliConto` and the actions of the details below it. */
  readonly texts = input.required<string>();
  /** The details tell branch, address and BIC, too. */
  readonly conAgenzia = input(false, { transform: booleanAttribute });

  protected readonly render = inject(AccountRender).smartSelectorRender;
}
