import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  input,
  model,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface Segment<V extends string> {
  readonly id: V;
  /** Text key. */
  readonly label: string;
}

/** Options side by side, one of them selected: `<core-segment label="…" [segments]="lists" [(chosen)]="list" />`. */
@Component({
  selector: 'core-segment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <div #box role="group" [class.scrolls]="scrolls()" [attr.aria-label]="label() | translate">
      @for (segment of segments(); track segment.id) {
        <button
          type="button"
          [attr.aria-pressed]="segment.id === chosen()"
          [disabled]="disabled()"
          (click)="chosen.set(segment.id)"
        >
          {{ segment.label | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: 'core-segment.css',
})
export class CoreSegment<V extends string> {
  /** Text key: names the choice to a screen reader. */
  readonly label = input.required<string>();
  readonly segments = input.required<readonly Segment<V>[]>();
  readonly chosen = model.required<V>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Buttons without room scroll sideways instead of wrapping. */
  readonly scrolls = input(false, { transform: booleanAttribute });

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  constructor() {
    afterRenderEffect(() => {
      const box = this.box().nativeElement;
      const at = this.segments().findIndex(({ id }) => id === this.chosen());
      const button = box.children[at] as HTMLElement | undefined;
      // Centre the selected button, so that its neighbours show that there are more.
      if (this.scrolls() && button) {
        box.scrollLeft = button.offsetLeft - (box.clientWidth - button.offsetWidth) / 2;
      }
    });
  }
}
