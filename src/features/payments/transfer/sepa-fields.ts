import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PayeeFields } from '@/domain/payee/payee-fields';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { PartyFields } from './party-fields';
import { SepaEntry } from './sepa-entry';

/** The fields of a transfer to an IBAN, besides account, day and amount. */
@Component({
  selector: 'sepa-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreSelect, CoreToggle, PartyFields, PayeeFields, ReactiveFormsModule],
  templateUrl: 'templates/sepa-fields.html',
})
export class SepaFields {
  readonly entry = input.required<SepaEntry>();
}
