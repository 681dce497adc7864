import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { preloginSettings } from '@/core/session/bank-parameters';
import { HOME_PRELOGIN } from '../home-settings';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';

/** Lets the customer choose the account of an application, if the bank allows it. */
@Component({
  selector: 'account-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSelect, FormsModule],
  template: `
    @if (isOffered && accounts()?.length) {
      <core-select
        accounts
        label="home.conto"
        [options]="accounts()!"
        [ngModel]="{ id: chosen() }"
        (ngModelChange)="chosen.set($event.id)"
      />
    }
  `,
})
export class AccountChoice<Id> {
  readonly accounts = input.required<readonly (SelectOption & { readonly id: Id })[] | undefined>();
  readonly chosen = model.required<Id | undefined>();

  protected readonly isOffered = preloginSettings(HOME_PRELOGIN)().mostraSceltaRapporti;
}
