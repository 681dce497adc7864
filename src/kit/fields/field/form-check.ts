import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { focusFirstInvalid } from './focus-first-invalid';

/**
 * For the button that ends a form: tells whether all fields are right. Otherwise the wrong ones are marked, their
 * sections open, and the first of them comes into view. Made while the component is created.
 */
export function formCheck(): (...forms: readonly AbstractControl[]) => boolean {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  return (...forms) => {
    const wrong = forms.filter(({ invalid }) => invalid);
    for (const form of wrong) {
      // Fields that are marked already hear of it again: their section may have been closed.
      form.markAsUntouched({ emitEvent: false });
      form.markAllAsTouched();
    }
    if (wrong.length) afterNextRender(() => focusFirstInvalid(host), { injector });
    return !wrong.length;
  };
}
