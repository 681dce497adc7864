import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KstcurrencyPipe } from '@/core/formats/kstcurrency';
import { CoreField } from '@/kit/fields/field/core-field';
import { FIELD, FieldControl } from '@/kit/fields/field/field-control';
import { ListNotice } from '@/kit/list/list-notice';
import { LongList } from '@/kit/list/long-list';
import { BILL_STATES, Fattura, amountOf } from './cbill';

/** Lists the invoices found. The customer can choose one that is still to be paid. */
@Component({
  selector: 'invoice-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, KstcurrencyPipe, ListNotice, LongList, TranslatePipe],
  hostDirectives: [FIELD],
  template: `
    <core-field #frame boxless>
      <div role="radiogroup" [attr.aria-label]="field.shown().label | translate">
        <long-list [items]="invoices()">
          <ng-template let-part>
            @for (invoice of part; track invoice.numeroFattura) {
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
                  @if (stateOf(invoice); as state) {
                    <small [class.payable]="invoice.stato === 'DA_PAGARE'">{{ state | translate }}</small>
                  }
                </span>
                <strong>{{ amountOf(invoice) | kstcurrency }}</strong>
              </label>
            }
          </ng-template>
        </long-list>
        @if (!invoices().length) {
          <list-notice text="cbill.nessunaFattura" />
        }
      </div>
    </core-field>
  `,
  styleUrl: 'invoice-choice.css',
})
export class InvoiceChoice {
  readonly invoices = input.required<readonly Fattura[]>();

  protected readonly field = inject<FieldControl<Fattura>>(FieldControl);
  protected readonly amountOf = amountOf;
  protected readonly stateOf = ({ stato }: Fattura) => BILL_STATES[stato];
}
