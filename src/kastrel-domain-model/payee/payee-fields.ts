import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { peopleOutline } from 'ionicons/icons';
import { Iban } from '../../kastrel-kit/fields/iban/iban';
import { CoreInput } from '../../kastrel-kit/fields/input/core-input';
import { Payee } from './payee';

/** Who is paid: the name with the address book behind it, the IBAN with whatever helps to find it, the BIC. */
@Component({
  selector: 'payee-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, Iban, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'payee-fields.html',
  styles: `
    :host {
      display: block;
    }

    .link {
      margin-top: -12px;
    }
  `,
})
export class PayeeFields {
  readonly payee = input.required<Payee>();
  /** Six boxes in place of one field. */
  readonly ibanSuddiviso = input(false);
  readonly ibanEsteri = input(false);
  readonly bicVisibile = input(false);

  protected readonly contactsIcon = peopleOutline;
}
