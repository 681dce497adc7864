import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { formatDate, toDay } from '@/core/formats/dates';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { DynamicBaseUrl } from '../elements/dynamic-base-url/dynamic-base-url';
import { hiddenWorth } from './hidden-worth';
import { IconCircle } from './icon-circle';
import { ListEntry } from './list-entry';

/** A row that shows a `ListEntry`. */
@Component({
  selector: 'list-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DynamicBaseUrl, IconCircle, TranslatePipe],
  templateUrl: 'list-row.html',
  styleUrl: 'list-row.css',
})
export class ListRow {
  readonly entry = input.required<ListEntry>();
  /** The current year, which dates omit. Undefined hides the date, because a heading already shows it. */
  readonly year = input<string>();
  /** Added to the title, for a note below the list. */
  readonly mark = input('');
  /** Shows grey placeholders while the item loads. */
  readonly reading = input(false, { transform: booleanAttribute });

  private readonly language = inject(TranslateService).currentLang;
  protected readonly day = computed(() => {
    const year = this.year();
    const day = year ? toDay(this.entry().day) : null;
    return formatDate(day, this.language(), day?.startsWith(year!) ? 'dd MMM' : 'dd MMM yyyy');
  });

  private readonly isHidden = hiddenWorth();
  protected readonly worth = computed(() => {
    const { amount, value, currency } = this.entry();
    const text = amount === undefined ? value : kstcurrency(amount, this.language(), true, currency);
    return text && this.isHidden(this.entry()) ? '******' : text;
  });
}
