import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FIELD, FieldControl } from '../field/field-control';

/** A switch with its label beside it and its state in words: `<core-toggle ionToggleText="SI;NO" />`. */
@Component({
  selector: 'core-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  hostDirectives: [FIELD],
  template: `
    <label>
      <span>{{ field.label() | translate }}</span>
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="field.value()"
        [disabled]="field.disabled()"
        (change)="field.change(box.checked)"
        (blur)="field.leave()"
      />
      <span class="track" aria-hidden="true">{{ field.value() ? texts()[0] : texts()[1] }}</span>
    </label>
  `,
  styleUrl: 'core-toggle.css',
})
export class CoreToggle {
  /** The texts for on and off, separated by ";". One that is left out is "on" or "off". */
  readonly ionToggleText = input('');

  protected readonly field = inject<FieldControl<boolean>>(FieldControl);
  protected readonly texts = computed(() => {
    const [on, off, ...more] = this.ionToggleText().split(';');
    return more.length ? ['on', 'off'] : [on || 'on', off || 'off'];
  });
}
