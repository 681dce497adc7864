import { Directive, afterRenderEffect, inject, input, untracked } from '@angular/core';
import { FieldControl } from '../field/field-control';

/** Protects the fixed beginning of a text field's value: if it is edited, the value is reset to that beginning. */
@Directive({ selector: 'core-input[prefixValue]' })
export class PrefixValue {
  readonly prefixValue = input.required<string>();

  private readonly field = inject<FieldControl<string>>(FieldControl);

  constructor() {
    afterRenderEffect(() => {
      const prefix = this.prefixValue();
      const value = this.field.value();
      if (value !== null && !`${value}`.includes(prefix)) {
        untracked(() => this.field.fill(prefix));
      }
    });
  }
}
