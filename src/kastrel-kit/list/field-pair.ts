import { ChangeDetectionStrategy, Component, ViewEncapsulation, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Two fields that make one thing, such as the bounds of an amount, below one label. Their own are for screen readers. */
@Component({
  selector: 'field-pair',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The labels to hide stand in the fields.
  encapsulation: ViewEncapsulation.None,
  imports: [TranslatePipe],
  template: `
    <fieldset>
      <legend>{{ label() | translate }}</legend>
      <ng-content />
    </fieldset>
  `,
  styles: `
    field-pair {
      fieldset {
        display: grid;
        grid-template-columns: repeat(auto-fit, minmax(min(9.5rem, 100%), 1fr));
        gap: 0 12px;
        min-width: 0;
        margin: 0;
        padding: 0;
        border: 0;
      }

      legend {
        padding: 0 0 4px;
        color: var(--kst-ink-soft);
        font-size: var(--kst-text-small);
      }

      core-label {
        position: absolute;
        width: 1px;
        height: 1px;
        overflow: hidden;
        clip-path: inset(50%);
      }
    }
  `,
})
export class FieldPair {
  /** Text key. */
  readonly label = input.required<string>();
}
