import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import type { FieldMessages } from '@/kit/fields/field/error-texts';
import { CoreInput } from '@/kit/fields/input/core-input';

export const amountControl = () => new FormControl<number | null>(null, Validators.required);

/** Field for the amount of an order, by default at least one cent. */
@Component({
  selector: 'order-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, ReactiveFormsModule],
  template: `
    <core-input
      type="number"
      numberType="importo"
      required
      maxlengthValidation="12"
      [texts]="texts()"
      [formControl]="control()"
      [minimum]="minimum()"
      [greaterThen]="available()"
      [maximum]="maximum()"
      [hint]="hint()"
      [messages]="messages()"
      [multiple]="multiple()"
    />
  `,
  styles: ':host { display: block; }',
})
export class OrderAmount {
  readonly control = input.required<FormControl<number | null>>();
  readonly texts = input('bonifico.importo');
  readonly minimum = input<number | string>('0.01');
  /** Available balance, which the amount may not exceed. */
  readonly available = input<number | null>();
  /** Maximum that the bank allows. */
  readonly maximum = input<number | null>();
  /** Text key or ready text below the field. */
  readonly hint = input('');
  readonly messages = input<FieldMessages>({});
  /** The amount must be a multiple of this; 0 allows any. */
  readonly multiple = input<number | null>();
}
