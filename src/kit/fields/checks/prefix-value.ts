import { Directive, afterRenderEffect, inject, input, untracked } from '@angular/core';
import { FieldControl } from '../field/field-control';

/** On a text field whose value has a fixed beginning: one that lost it is the beginning alone again. */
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
