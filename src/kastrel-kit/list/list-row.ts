/*
 * Draws one item as the ListEntry that the entry function makes of it, so the row itself knows
 * nothing of the item's type. An undefined amount leaves its element out, whereas null still draws
 * it, without the positive class.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AccountAmountPipe } from '../elements/rows/account-amount';
import { CoreIcon } from '../elements/icon/core-icon';
import { formatDate, toDay } from '../../kastrel-core/formats/dates';
import { ListEntry } from './list-entry';

/** A row of an `item-list`. */
@Component({
  selector: 'list-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountAmountPipe, CoreIcon, TranslatePipe],
  template: `
    @let entry = shown();
    @if (entry.icon; as icon) {
      <core-icon [icon]="icon" />
    }
    <span>
      <strong>{{ entry.title }}{{ entry.mark }}</strong>
      <small>{{ day() }}{{ day() && entry.kind ? ' · ' : '' }}{{ entry.kind ?? '' | translate }}</small>
    </span>
    @if (entry.amount !== undefined) {
      <strong class="amount" [class.positive]="+entry.amount! > 0">
        {{ entry.amount | accountAmount: entry.currency }}
      </strong>
    }
  `,
  styleUrl: 'list-row.css',
})
export class ListRow<T> {
  readonly item = input.required<T>();
  readonly entry = input.required<(item: T) => ListEntry>();
  /** Days of this year are written without it. */
  readonly year = input.required<string>();

  /**
   * A signal: day reads it, so the date is written anew when the language changes.
   */
  private readonly language = inject(TranslateService).currentLang;
  protected readonly shown = computed(() => this.entry()(this.item()));
  /**
   * With year "2024", a day beginning "2024" is written as "dd MMM" and one beginning "2023" as
   * "dd MMM yyyy".
   */
  protected readonly day = computed(() => {
    const day = toDay(this.shown().day);
    return formatDate(day, this.language(), day?.startsWith(this.year()) ? 'dd MMM' : 'dd MMM yyyy');
  });
}
