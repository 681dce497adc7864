import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  booleanAttribute,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountName } from '../smart-selector/account-name';

/** One line of a summary: a heading, or a label and its value. A label without a value isn't shown. */
@Component({
  selector: 'display-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Not encapsulated: the styles select the element itself, for instance to hide it when it is empty.
  encapsulation: ViewEncapsulation.None,
  imports: [AccountName, TranslatePipe],
  host: { '[attr.aria-hidden]': 'reading() || null' },
  template: `
    @if (heading()) {
      <h2>{{ label() | translate }}</h2>
    } @else if (value()?.trim()) {
      <small [class.waiting]="reading()">{{ hideTitle() ? '' : (label() | translate) }}</small>
      <span [class.waiting]="reading()">
        @if (account()) {
          <account-name [label]="value()!" />
        } @else if (run(); as run) {
          <button type="button" class="link" (click)="run()">{{ value() }}</button>
        } @else {
          {{ value() }}
        }
      </span>
    }
  `,
  styleUrl: 'display-field.css',
})
export class DisplayField {
  /** Text key. */
  readonly label = input('');
  readonly value = input<string | null>();
  /** Hides the label, for further lines of a list that has one label. */
  readonly hideTitle = input(false, { transform: booleanAttribute });
  /** Shows the label alone, as the heading of a section. */
  readonly heading = input(false, { transform: booleanAttribute });
  /** The value is the number and the name of an account. */
  readonly account = input(false, { transform: booleanAttribute });
  /** Makes the value a button that calls this function. */
  readonly run = input<() => unknown>();
  /** Shows grey placeholders while the value loads. */
  readonly reading = input(false, { transform: booleanAttribute });
}
