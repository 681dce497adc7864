import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Two fields that belong together, such as the limits of an amount, below a common name. */
@Component({
  selector: 'field-pair',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <fieldset class="pair">
      <legend>{{ label() | translate }}</legend>
      <ng-content />
    </fieldset>
  `,
  styles: `
    fieldset {
      min-width: 0;
      margin: 0;
      padding: 0;
      border: 0;
    }

    legend {
      padding: 2px 0 4px;
      color: var(--kst-ink-soft);
      font-size: var(--kst-text-small);
    }
  `,
})
export class FieldPair {
  /** Text key. */
  readonly label = input.required<string>();
}
