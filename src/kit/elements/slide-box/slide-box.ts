import {
  ChangeDetectionStrategy,
  Component,
  Directive,
  ElementRef,
  ViewEncapsulation,
  booleanAttribute,
  contentChildren,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronBackOutline, chevronForwardOutline } from 'ionicons/icons';
import { CoreIcon } from '../icon/core-icon';

/** Marks each slide of a `slide-box`. */
@Directive({ selector: '[slide]', host: { class: 'slide' } })
export class Slide {}

/**
 * Slides side by side, one at a time: swiped, or moved with the arrow keys and the arrows of the pager.
 *
 *     <slide-box label="Saldi">@for (...) {<section slide>...</section>}</slide-box>
 */
@Component({
  selector: 'slide-box',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [CoreIcon, TranslatePipe],
  templateUrl: 'slide-box.html',
  styleUrl: 'slide-box.css',
})
export class SlideBox {
  /** Names the slides to a screen reader. */
  readonly label = input.required<string>();
  readonly pager = input(true, { transform: booleanAttribute });

  /** Index of the slide that has come into view. */
  readonly slideChanged = output<number>();

  protected readonly slides = contentChildren(Slide);
  protected readonly current = signal(0);
  protected readonly backIcon = chevronBackOutline;
  protected readonly nextIcon = chevronForwardOutline;

  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');

  goTo(index: number): void {
    if (index !== untracked(this.current)) {
      const track = this.track().nativeElement;
      track.scrollLeft = index * track.clientWidth;
    }
  }

  protected follow(track: HTMLElement): void {
    const index = Math.round(track.scrollLeft / track.clientWidth) || 0;
    if (index !== this.current()) {
      this.current.set(index);
      this.slideChanged.emit(index);
    }
  }
}
