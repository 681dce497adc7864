import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { trashOutline } from 'ionicons/icons';
import { ServerDate, today } from '@/core/formats/dates';
import { ListEntry } from '../../list/list-entry';
import { ListRow } from '../../list/list-row';
import { CoreIcon } from '../icon/core-icon';

/** A draft, a recent order or a one-click operation. Texts may be keys. */
export interface Bubble {
  readonly title: string;
  readonly amount?: number | null;
  /** The euro by default. */
  readonly currency?: string | null;
  readonly date?: ServerDate;
  readonly subtitle?: string | null;
}

/** Shortcuts to orders, one a row. */
@Component({
  selector: 'bubble-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, ListRow, TranslatePipe],
  templateUrl: 'bubble-slider.html',
  styleUrl: 'bubble-slider.css',
})
export class BubbleSlider<B extends Bubble> {
  /** Names the shortcuts to a screen reader. */
  readonly label = input.required<string>();
  readonly items = input.required<readonly B[]>();
  /** Icon data of 'ionicons/icons'. Without an icon, each row shows the initials of its title. */
  readonly icon = input<string>();
  /** Marks the first item as new, because it has just been saved. */
  readonly highlightFirst = input(false, { transform: booleanAttribute });
  readonly selectable = input(true, { transform: booleanAttribute });
  readonly deletable = input(false, { transform: booleanAttribute });

  readonly itemSelected = output<B>();
  readonly itemDeleted = output<B>();

  private readonly translate = inject(TranslateService);
  protected readonly deleteIcon = trashOutline;
  protected readonly year = today().slice(0, 4);

  protected entry({ title, date, subtitle, amount, currency }: B, isNew: boolean): ListEntry {
    return {
      title: title && this.translate.instant(title),
      named: !this.icon(),
      icon: this.icon(),
      day: date,
      kind: subtitle,
      amount,
      currency,
      state: isNew ? { text: 'generic.bozzaSalvata.new', tone: 'active' } : null,
    };
  }
}
