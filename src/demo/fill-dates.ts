import { isWorkingDay } from './business-days';
import { Day, addDays, addMonths, formatDate, today } from '@/core/formats/dates';

/** Month and day of the holidays, on which the bank books nothing. */
const HOLIDAYS = '01-01 01-06 04-25 05-01 06-02 08-15 11-01 12-08 12-25 12-26';

/**
 * Writes the dates of an answer, which its file gives as the distance from today, so that the demo never ages:
 * "@-3d" is the day three days ago, "@-3b" the same but for a weekend or holiday, when it is the working day
 * before (after it with a "+"), "@-3M" the end of the month three months ago. "T09:30" behind it makes a time as
 * the server writes one, "/" a date to read.
 */
export function fillDates(text: string, start?: Day): string {
  return text.replace(
    /@([+-]\d+)([dbM])(T\d\d:\d\d|\/)?/g,
    (_, distance: string, unit: string, form: string | undefined) => {
      const from = start ?? today();
      const isMonth = unit === 'M';
      const firstOfMonth = `${from.slice(0, 7)}-01` as Day;
      let day = isMonth
        ? addDays(addMonths(firstOfMonth, Number(distance) + 1), -1)
        : addDays(from, Number(distance));
      while (unit === 'b' && (!isWorkingDay(day, []) || HOLIDAYS.includes(day.slice(5)))) {
        day = addDays(day, distance.startsWith('-') ? -1 : 1);
      }
      if (form === '/') {
        return formatDate(day, 'it', isMonth ? 'MM/yyyy' : 'dd/MM/yyyy');
      }
      return form ? `${day}${form}+0100` : day;
    },
  );
}
