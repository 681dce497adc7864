import { DestroyRef, Directive, ElementRef, inject, input, numberAttribute } from '@angular/core';

/** On a box for one character of the PIN: the character can be read for so many milliseconds, then it is masked. */
@Directive({ selector: 'input[pinUtente]', host: { '(input)': 'mask()' } })
export class PinUtente {
  /** Empty or no number: at once. */
  readonly pinUtente = input(0, { transform: (delay: unknown) => numberAttribute(delay, 0) });

  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected mask(): void {
    clearTimeout(this.timer);
    if (this.box.value.length === 1) {
      this.timer = setTimeout(
        () => (this.box.type = this.box.value.length === 1 ? 'password' : 'text'),
        this.pinUtente(),
      );
    } else {
      this.box.type = 'text';
    }
  }
}
