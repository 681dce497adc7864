/*
 * Shows the invoices as a radio group and hands the picked one to the form field. The list comes
 * in through `invoices`, while the choice lives in the `FieldControl`: a change event passes it
 * the whole invoice object, not its number. Invoices in a state other than 'DA_PAGARE' stay
 * visible but disabled, and an empty list gives a text instead.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KstcurrencyPipe } from '../kastrel-core/formats/kstcurrency';
import { CoreField } from '../kastrel-kit/fields/field/core-field';
import { FIELD, FieldControl } from '../kastrel-kit/fields/field/field-control';
import { BILL_STATES, Fattura, amountOf } from './cbill';

/** The invoice to pay, out of those that were found: one that is still to be paid. */
@Component({
  selector: 'invoice-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, KstcurrencyPipe, TranslatePipe],
  hostDirectives: [FIELD],
  template: `
    <core-field #frame boxless>
      <ul role="radiogroup" [attr.aria-label]="field.shown().label | translate">
        @for (invoice of invoices(); track invoice.numeroFattura) {
          <li>
            <label>
              <input
                type="radio"
                [name]="frame.id"
                [checked]="invoice === field.value()"
                [disabled]="invoice.stato !== 'DA_PAGARE'"
                (change)="field.change(invoice)"
              />
              <span>
                {{ invoice.numeroFattura }}
                @if (states[invoice.stato]; as state) {
                  <small [class.payable]="invoice.stato === 'DA_PAGARE'">{{ state | translate }}</small>
                }
              </span>
              <strong>{{ amountOf(invoice) | kstcurrency }}</strong>
            </label>
          </li>
        } @empty {
          <li class="none">{{ 'cbill.nessunaFattura' | translate }}</li>
        }
      </ul>
    </core-field>
  `,
  styleUrl: 'invoice-choice.css',
})
export class InvoiceChoice {
  /**
   * A radio is checked by identity (`===`), so the field's value must be an object of this list,
   * not an equal copy. `numeroFattura` tracks the rows and must be unique.
   */
  readonly invoices = input.required<readonly Fattura[]>();

  /**
   * The type argument is not checked at run time.
   */
  protected readonly field = inject<FieldControl<Fattura>>(FieldControl);
  /**
   * Templates reach only class members, hence this field for an imported function.
   */
  protected readonly amountOf = amountOf;
  /**
   * A `stato` without an entry here shows no state text.
   */
  protected readonly states = BILL_STATES;
}
