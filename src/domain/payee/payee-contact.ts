import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { peopleOutline } from 'ionicons/icons';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ReachablePayee } from './reachable-payee';

/** Field for the payee's phone number or e-mail address. Too long a text is refused: cutting it changes the payee. */
@Component({
  selector: 'payee-contact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, ReactiveFormsModule],
  template: `
    @let allowed = rule();
    <core-input
      required
      readableName="label"
      iconRightLabel="rubrica.scegli"
      [texts]="texts()"
      [label]="label()"
      [tooltip]="tooltip()"
      [type]="allowed.type"
      [formControl]="payee().controls.contact"
      [dropItemList]="payee().contacts()"
      [patternValidation]="allowed.pattern"
      [messages]="{ pattern: allowed.message, email: allowed.message }"
      [hint]="book() ? payee().name() : ''"
      [iconRight]="book() ? icon : ''"
      (iconRightClick)="payee().openAddressBook()"
    />
  `,
  styles: ':host { display: block; }',
})
export class PayeeContact {
  readonly payee = input.required<ReachablePayee>();
  /** Common path of the field's text keys. */
  readonly texts = input('');
  /** Text keys, in place of those below `texts`. */
  readonly label = input('');
  readonly tooltip = input('');
  /** The field opens the address book and shows the payee's name, in forms without a field for the name. */
  readonly book = input(false, { transform: booleanAttribute });

  protected readonly icon = peopleOutline;
  protected readonly rule = computed(() => this.payee().settings.rule());
}
