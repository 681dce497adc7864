import { DestroyRef, Directive, ElementRef, inject, input, numberAttribute } from '@angular/core';

/** For an input that takes one character of the PIN: shows the character for a moment, then masks it. */
@Directive({ selector: 'input[pinUtente]', host: { '(input)': 'mask()' } })
export class PinUtente {
  /** Delay in milliseconds; zero if empty or not a number. */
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
