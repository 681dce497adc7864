import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomerAwareness } from './customer-awareness';
import type { TutorialCode } from './tutorials';

/** Checkbox that hides a tutorial for good. */
@Component({
  selector: 'hide-tutorial',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <label>
      <input #box type="checkbox" (change)="awareness.setTutorial(code(), box.checked)" />
      {{ 'tutorial.nonMostrarePiu' | translate }}
    </label>
  `,
  styles: `
    label {
      display: inline-flex;
      align-items: center;
      gap: 8px;
      min-height: var(--kst-tap);
    }

    input {
      width: 20px;
      height: 20px;
      accent-color: var(--kst-brand);
    }
  `,
})
export class HideTutorial {
  readonly code = input.required<TutorialCode>();

  protected readonly awareness = inject(CustomerAwareness);
}
