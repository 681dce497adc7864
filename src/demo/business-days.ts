import { Day, addDays, formatDate, today } from '@/core/formats/dates';

/** The hour until which an order still goes out today, and how many business days a range has. */
export type CutOffInfo = readonly [hour: string, days: string];

/** Neither a weekend nor one of the bank's holidays. */
export function isWorkingDay(day: Day, noWorkingDays: readonly Day[]): boolean {
  return new Date(day).getUTCDay() % 6 !== 0 && !noWorkingDays.includes(day);
}

/** The first working day after this one. */
export function nextWorkingDay(day: Day, noWorkingDays: readonly Day[]): Day {
  const next = addDays(day, 1);
  return isWorkingDay(next, noWorkingDays) ? next : nextWorkingDay(next, noWorkingDays);
}

/** Today, or the next working day once the cut-off is past. */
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
