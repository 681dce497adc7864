import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, output } from '@angular/core';

/** Tells whether the surrounding element is on the screen, or at most a screen's height below it. */
@Component({
  selector: 'near-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  // Invisible, because only its position matters.
  styles: `
    :host {
      position: absolute;
      inset: -100vh 0 0;
      visibility: hidden;
      pointer-events: none;
    }
  `,
})
export class NearScreen {
  readonly changed = output<boolean>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly observer = new IntersectionObserver((entries) =>
    this.changed.emit(entries.at(-1)!.isIntersecting),
  );

  constructor() {
    this.observer.observe(this.element);
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  /** Emits the state once more, after changes around the element have been drawn. */
  again(): void {
    this.observer.disconnect();
    this.observer.observe(this.element);
  }
}
