import {
  DestroyRef,
  Directive,
  ElementRef,
  Injectable,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';

/** Text that screen readers say without moving the focus. `loading-overlay` contains it. */
@Injectable({ providedIn: 'root' })
export class Announcement {
  readonly text = signal('');
}

/** Lets screen readers say a text when it appears, such as that a search found nothing: `<p announced>…</p>` */
@Directive({ selector: '[announced]' })
export class Announced {
  constructor() {
    const { text } = inject(Announcement);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => text.set(element.textContent.trim()));
    inject(DestroyRef).onDestroy(() => text.set(''));
  }
}
