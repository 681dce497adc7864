import {
  DestroyRef,
  Directive,
  ElementRef,
  Injectable,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';

/** What a screen reader says beside whatever has the focus. `loading-overlay` holds the words. */
@Injectable({ providedIn: 'root' })
export class Announcement {
  readonly text = signal('');
}

/** What has appeared is also said: who searches hears that there is nothing. `<p announced>…</p>` */
@Directive({ selector: '[announced]' })
export class Announced {
  constructor() {
    const { text } = inject(Announcement);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => text.set(element.textContent.trim()));
    inject(DestroyRef).onDestroy(() => text.set(''));
  }
}
