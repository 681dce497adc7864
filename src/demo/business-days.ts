import { Day, addDays, formatDate, today } from '@/core/formats/dates';

/** Cut-off hour for sending an order the same day, and length of a date range in business days. */
export type CutOffInfo = readonly [hour: string, days: string];

export function isWorkingDay(day: Day, noWorkingDays: readonly Day[]): boolean {
  return new Date(day).getUTCDay() % 6 !== 0 && !noWorkingDays.includes(day);
}

export function nextWorkingDay(day: Day, noWorkingDays: readonly Day[]): Day {
  const next = addDays(day, 1);
  return isWorkingDay(next, noWorkingDays) ? next : nextWorkingDay(next, noWorkingDays);
}

/** Today, or the next working day if the cut-off hour has passed. */
export function computeStartDate(noWorkingDays: readonly Day[], [hour]: CutOffInfo): Day {
  const isLate = Number(formatDate(Date.now(), null, 'HHmm')) > Number(`${hour}00`);
  return isLate ? nextWorkingDay(today(), noWorkingDays) : today();
}

export function computeEndDate(startDate: Day, noWorkingDays: readonly Day[], [, days]: CutOffInfo): Day {
  let end = startDate;
  for (let step = 0; step < Number(days); step++) {
    end = nextWorkingDay(end, noWorkingDays);
  }
  return end;
}
