import { isWorkingDay } from './business-days';
import { Day, addDays, addMonths, formatDate, today } from '@/core/formats/dates';

/** Month and day of the bank holidays with a fixed date. */
const HOLIDAYS = '01-01 01-06 04-25 05-01 06-02 08-15 11-01 12-08 12-25 12-26';

/**
 * Replaces the relative dates in a demo file, so that the demo stays current: "@-3d" is the day three days ago; "@-3b"
 * is the same, moved to the previous working day if needed ("@+3b" to the next one); "@-3M" is the last day of the
 * month three months ago. The suffix "T09:30" makes a timestamp like the server's, "/" a date for display.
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
