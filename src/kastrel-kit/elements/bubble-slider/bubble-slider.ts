import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { trashOutline } from 'ionicons/icons';
import { KstdatePipe, ServerDate } from '../../../kastrel-core/formats/dates';
import { KstcurrencyPipe } from '../../../kastrel-core/formats/kstcurrency';
import { CoreIcon } from '../icon/core-icon';
import { Slide, SlideBox } from '../slide-box/slide-box';

/** A draft, a recent or a frequent order. Texts may be keys. */
export interface Bubble {
  readonly title: string;
  readonly amount?: number | null;
  /** The euro by default. */
  readonly currency?: string | null;
  readonly date?: ServerDate;
  readonly subtitle?: string | null;
}

const BUBBLES_A_SLIDE = 3;

/** Shortcuts to orders, three to a slide. */
@Component({
  selector: 'bubble-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, KstcurrencyPipe, KstdatePipe, Slide, SlideBox, TranslatePipe],
  templateUrl: 'bubble-slider.html',
  styleUrl: 'bubble-slider.css',
})
export class BubbleSlider<B extends Bubble> {
  /** Names the shortcuts to a screen reader. */
  readonly label = input.required<string>();
  readonly items = input.required<readonly B[]>();
  /** The first one has just been saved. */
  readonly highlightFirst = input(false, { transform: booleanAttribute });
  readonly selectable = input(true, { transform: booleanAttribute });
  readonly deletable = input(false, { transform: booleanAttribute });

  readonly itemSelected = output<B>();
  readonly itemDeleted = output<B>();

  protected readonly slides = computed(() =>
    Array.from({ length: Math.ceil(this.items().length / BUBBLES_A_SLIDE) }, (_, slide) =>
      this.items().slice(slide * BUBBLES_A_SLIDE, (slide + 1) * BUBBLES_A_SLIDE),
    ),
  );
  protected readonly deleteIcon = trashOutline;
}
