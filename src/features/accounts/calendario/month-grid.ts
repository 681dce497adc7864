import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Day, KstdatePipe, addDays, toDay, today } from '@/core/formats/dates';
import { memoize } from '@/core/formats/memoize';
import type { Occorrenza } from './appuntamento';
import { markColour } from './mark-colour';

/** Six weeks of seven days: enough for every month. */
const CELLS = 42;
/** Marks shown for a day; further appointments only show as a number. */
const MARKS = 2;
const MONDAY: Day = '2024-01-01';

const weekdays = memoize((language: string) => {
  const format = (weekday: 'narrow' | 'long') =>
    new Intl.DateTimeFormat(language, { weekday, timeZone: 'UTC' });
  const [letter, name] = [format('narrow'), format('long')];
  return Array.from({ length: 7 }, (_, index) => {
    const day = Date.parse(addDays(MONDAY, index));
    return { letter: letter.format(day), name: name.format(day) };
  });
});

/** A month's days with marks for their appointments; a tap selects a day. */
@Component({
  selector: 'month-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KstdatePipe, TranslatePipe],
  templateUrl: 'templates/month-grid.html',
  styleUrl: 'templates/month-grid.css',
})
export class MonthGrid {
  /** First day of the month. */
  readonly month = input.required<Day>();
  readonly appointments = input.required<readonly Occorrenza[]>();
  readonly day = model.required<Day | null>();

  private readonly language = inject(TranslateService).currentLang;
  protected readonly weekdays = computed(() => weekdays(this.language() ?? 'it'));
  protected readonly today = today();
  protected readonly colour = markColour;

  protected readonly cells = computed(() => {
    const [first, appointments] = [this.month(), this.appointments()];
    const before = (new Date(first).getUTCDay() + 6) % 7;
    return Array.from({ length: CELLS }, (_, index) => {
      const day = addDays(first, index - before);
      const all = appointments.filter(({ data }) => toDay(data) === day);
      return {
        day,
        number: Number(day.slice(8)),
        isOutside: day.slice(0, 7) !== first.slice(0, 7),
        count: all.length,
        marks: all.slice(0, MARKS),
        more: Math.max(0, all.length - MARKS),
      };
    });
  });
}
