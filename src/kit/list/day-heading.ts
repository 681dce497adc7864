import { Day, ServerDate, addDays, dayInWords, toDay } from '@/core/formats/dates';
import type { Language } from '@/core/formats/number-format';

/** Heading for the items of a day: a text key for today and yesterday, else "18 dicembre" or "18 dicembre 2025". */
export function dayHeading(date: ServerDate, today: Day, language: Language): string {
  const day = toDay(date);
  switch (day) {
    case null:
      return '';
    case today:
      return 'generic.elenco.oggi';
    case addDays(today, -1):
      return 'generic.elenco.ieri';
    default:
      return dayInWords(day, language, day.slice(0, 4) === today.slice(0, 4) ? '' : 'year');
  }
}
