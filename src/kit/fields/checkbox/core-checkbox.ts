/*
 * Binds a native checkbox to the form through `FieldControl`: the value and the disabled state
 * flow in, changes and the loss of focus flow out. Unticking stores null instead of false, because
 * Angular's `required` accepts false as a value. An unticked box is drawn by the styles here, a
 * ticked one by the browser in the brand's colour.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CoreField, FieldTarget } from '../field/core-field';
import { FIELD, FieldControl } from '../field/field-control';

/** A checkbox whose label is its content. Its value is true or null, so a `required` one must be ticked. */
@Component({
  selector: 'core-checkbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, FieldTarget],
  hostDirectives: [FIELD],
  template: `
    <core-field boxless>
      <label>
        <input
          #box
          fieldTarget
          type="checkbox"
          [checked]="field.value()"
          [disabled]="field.disabled()"
          (change)="field.change(box.checked || null)"
          (blur)="field.leave()"
        />
        <ng-content />
      </label>
    </core-field>
  `,
  styles: `
    label {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: var(--kst-tap);
    }

    [type='checkbox'] {
      flex: none;
      width: 22px;
      height: 22px;
      margin: 0;
      padding: 0;
      accent-color: var(--kst-brand);
    }

    [type='checkbox']:not(:checked) {
      border: 1.5px solid var(--line);
      border-radius: 6px;
      background: var(--kst-surface);
      appearance: none;
    }
  `,
})
export class CoreCheckbox {
  /**
   * The type leaves out false to match the template's `box.checked || null`.
   */
  protected readonly field = inject<FieldControl<true>>(FieldControl);
}
