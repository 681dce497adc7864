import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FIELD, FieldControl } from '../field/field-control';

/** Default text keys for on and off. */
const TEXTS = ['generic.si', 'generic.no'];

/** A switch with its label beside it and its state in words. */
@Component({
  selector: 'core-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  hostDirectives: [FIELD],
  template: `
    <label>
      <span>{{ field.shown().label | translate }}</span>
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="field.value()"
        [disabled]="field.disabled()"
        (change)="field.change(box.checked)"
        (blur)="field.leave()"
      />
      <span class="track" aria-hidden="true">{{
        (field.value() ? texts()[0] : texts()[1])! | translate
      }}</span>
    </label>
  `,
  styleUrl: 'core-toggle.css',
})
export class CoreToggle {
  /** Text keys for on and off, separated by ";", in place of yes and no. One may be left out. */
  readonly ionToggleText = input('');

  protected readonly field = inject<FieldControl<boolean>>(FieldControl);
  protected readonly texts = computed(() => {
    const own = this.ionToggleText().split(';');
    return TEXTS.map((text, index) => (own.length === 2 && own[index]) || text);
  });
}
