import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { focusFirstInvalid } from './focus-first-invalid';

/**
 * For submit buttons: returns whether all forms are valid. If not, marks the invalid fields, opens their sections and
 * focuses the first one. Call `formCheck` while the component is created.
 */
export function formCheck(): (...forms: readonly AbstractControl[]) => boolean {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  return (...forms) => {
    const wrong = forms.filter(({ invalid }) => invalid);
    for (const form of wrong) {
      // Without this, fields that are already touched send no event, and a section closed since then stays closed.
      form.markAsUntouched({ emitEvent: false });
      form.markAllAsTouched();
    }
    if (wrong.length) afterNextRender(() => focusFirstInvalid(host), { injector });
    return !wrong.length;
  };
}
