import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RichText } from '@/kit/elements/rich-text/rich-text';

/** A slide that introduces the app: a heading, a picture and a text. */
@Component({
  selector: 'tour-slide',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RichText],
  template: `
    @if (heading()) {
      <h2>{{ heading() }}</h2>
    }
    <ng-content />
    @if (text()) {
      <rich-text [text]="text()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: center;
      min-height: 65vh;
      text-align: center;
      hyphens: auto;
      overflow-wrap: anywhere;
    }

    h2 {
      font-size: var(--kst-text-title);
    }

    :host ::ng-deep img {
      height: 40vh;
      object-fit: contain;
    }

    rich-text {
      color: var(--kst-ink-soft);
    }
  `,
})
export class TourSlide {
  /** Translated texts, not text keys. */
  readonly heading = input('');
  readonly text = input('');
}
