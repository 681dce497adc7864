import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  booleanAttribute,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** One line of a summary: a label and its value. Without a value there is no line. */
@Component({
  selector: 'display-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // A line looks at its neighbours: it is parted from the one before.
  encapsulation: ViewEncapsulation.None,
  imports: [TranslatePipe],
  template: `
    @if (heading()) {
      <h2>{{ label() | translate }}</h2>
    } @else if (value()?.trim()) {
      <span>{{ hideTitle() ? '' : (label() | translate) }}</span>
      <strong>{{ value() }}</strong>
    }
  `,
  styleUrl: 'display-field.css',
})
export class DisplayField {
  /** Text key. */
  readonly label = input('');
  readonly value = input<string | null>();
  /** For the lines after the first of a list that has one label. */
  readonly hideTitle = input(false, { transform: booleanAttribute });
  /** The label alone, above the lines of a section. */
  readonly heading = input(false, { transform: booleanAttribute });
}
