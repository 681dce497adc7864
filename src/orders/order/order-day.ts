import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AbstractControl, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Day, ServerDate, addDays, toDay, today } from '@/core/formats/dates';
import { CalendarOptions, CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import { Order } from './order';

/**
 * What happens to the day if the form is left open past midnight. With "never past", any day that has passed becomes
 * today; with "today until chosen", only a prefilled one.
 */
type DayRule = 'never past' | 'today until chosen';

/** Control for a day, prefilled with today. The default rule is for the day on which an order is carried out. */
export const dayControl = (rule: DayRule = 'never past', isRequired = true) =>
  Object.assign(new FormControl<Day | null>(today(), isRequired ? Validators.required : null), { rule });

type DayControl = ReturnType<typeof dayControl>;

export const isDayControl = (control: AbstractControl): control is DayControl => 'rule' in control;

/** Replaces a day in the past by today. */
export function notBeforeToday(day: AbstractControl<Day | null> | null): void {
  if (day?.value && day.value < today()) day.setValue(today());
}

/** The given day, or today if it has passed or is missing. */
export function nextExecution(date: ServerDate): Day {
  const day = toDay(date);
  return day && day > today() ? day : today();
}

/** The day to fill in from an order: a draft keeps its day unless that has passed, a repeated order starts today. */
export const dayToFill = ({ bozza }: Order, date: ServerDate): Day => (bozza ? nextExecution(date) : today());

/** Field for a day of the order, usually the day on which it is carried out. */
@Component({
  selector: 'order-day',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreCalendar, ReactiveFormsModule],
  template: ` <core-calendar required [texts]="texts()" [formControl]="control()" [options]="days()" /> `,
  styles: ':host { display: block; }',
})
export class OrderDay {
  readonly control = input.required<FormControl<Day | null>>();
  readonly texts = input('bonifico.dataEsecuzione');
  /** From this day on the bank carries out no such order. */
  readonly suspendedFrom = input<ServerDate>();
  readonly options = input<CalendarOptions>({});

  protected readonly days = computed((): CalendarOptions => {
    const suspended = toDay(this.suspendedFrom());
    return { startDate: null, endDate: suspended && addDays(suspended, -1), ...this.options() };
  });
}
