import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Day, ServerDate, toDay, today } from '@/core/formats/dates';
import { CalendarOptions, CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import type { StandingOrder } from './standing-order';

export interface DayField {
  /** The server's name for this day. */
  readonly name: string;
  readonly control: FormControl<Day | null>;
  readonly options: CalendarOptions;
}

const control = (day: Day) => new FormControl<Day | null>(day, Validators.required);
/** `date` may belong to an earlier suspension and be in the past. */
const notBefore = (first: Day, date?: ServerDate) => {
  const day = toDay(date);
  return day && day > first ? day : first;
};

/**
 * First and last day of a suspension. If the start moves past the chosen end, the end moves along, and returns to the
 * chosen day when the start moves back.
 */
export function suspensionDays({ dataInizioSospensione, dataFineSospensione }: StandingOrder): DayField[] {
  const start = control(notBefore(today(), dataInizioSospensione));
  const end = control(notBefore(start.value!, dataFineSospensione));
  let chosen = end.value;
  end.valueChanges.subscribe((day) => (chosen = day));
  start.valueChanges.subscribe((day) => {
    const wished = chosen;
    end.setValue(notBefore(day ?? today(), wished));
    chosen = wished;
  });
  return [
    { name: 'dataInizio', control: start, options: { disableWeekend: false, startDate: null } },
    {
      name: 'dataFine',
      control: end,
      options: {
        disableWeekend: false,
        get startDate() {
          return start.value;
        },
      },
    },
  ];
}

export function oneDay(name: string): DayField[] {
  return [{ name, control: control(today()), options: { disableWeekend: false, startDate: null } }];
}

export const formOf = (days: readonly DayField[]) =>
  new FormGroup(Object.fromEntries(days.map(({ name, control }) => [name, control])));

/** Fields for the days on which a change to a standing order takes effect. */
@Component({
  selector: 'action-days',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreCalendar, ReactiveFormsModule],
  template: `
    @for (day of days(); track day.name) {
      <core-calendar
        required
        [texts]="texts() + '.' + day.name"
        [formControl]="day.control"
        [options]="day.options"
      />
    }
  `,
})
export class ActionDays {
  readonly days = input.required<readonly DayField[]>();
  /** Prefix of the fields' text keys. */
  readonly texts = input.required<string>();
}
