import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, output } from '@angular/core';

/** Tells whether the part of a page that it stands in shows, or will when the page has moved up by a screen. */
@Component({
  selector: 'near-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  // Nothing but its place matters.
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

  /** Tells it anew, once what has changed around is drawn. */
  again(): void {
    this.observer.disconnect();
    this.observer.observe(this.element);
  }
}
