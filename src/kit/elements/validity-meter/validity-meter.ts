import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Shows how long a code is still valid: `left` goes from 1 down to 0. */
@Component({
  selector: 'validity-meter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <small>{{ label() | translate }} <ng-content /></small>
    <div
      role="meter"
      aria-valuemin="0"
      aria-valuemax="100"
      [attr.aria-label]="label() | translate"
      [attr.aria-valuenow]="(left() * 100).toFixed()"
      [class.short]="left() <= 0.25"
      [class.over]="!left()"
    >
      <div [style.width.%]="left() * 100"></div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    [role='meter'] {
      height: 8px;
      margin: 6px 0 20px;
      border-radius: 4px;
      background: var(--kst-placeholder);
      color: var(--kst-positive);
      overflow: hidden;
    }

    [role='meter'] > div {
      height: 100%;
      background: currentcolor;
    }

    .short {
      color: var(--kst-warning);
    }

    /* The expired bar has no width, so its background turns red. */
    .over {
      background: var(--kst-negative);
    }
  `,
})
export class ValidityMeter {
  /** Text key. */
  readonly label = input.required<string>();
  readonly left = input.required<number>();
}
