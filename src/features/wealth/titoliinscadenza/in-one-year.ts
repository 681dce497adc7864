import { Day, addDays, addMonths, toDay } from '@/core/formats/dates';

/** The same day of the next year. For 29 February it is 1 March. */
export function inOneYear(day: Day): Day {
  return toDay(`${Number(day.slice(0, 4)) + 1}${day.slice(4)}`) ?? addDays(addMonths(day, 12), 1);
}
