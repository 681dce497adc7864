import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The label of a field or another control, with a star if it is required. */
@Component({
  selector: 'core-label',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    @if (label()) {
      <label [for]="for()">
        {{ label() | translate }}<span aria-hidden="true">{{ required() ? star : '' }}</span>
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 2px 0 4px;
      color: var(--kst-ink-soft);
      font-size: var(--kst-text-small);
      overflow-wrap: anywhere;
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class CoreLabel {
  /** Text key; a ready text passes unchanged. */
  readonly label = input('');
  readonly required = input(false, { transform: booleanAttribute });
  /** Id of the control that the label names. */
  readonly for = input<string>();

  /** The no-break space keeps the star off the start of a line. */
  protected readonly star = '\u00a0*';
}
