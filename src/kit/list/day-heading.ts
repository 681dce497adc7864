import { Day, ServerDate, addDays, toDay } from '@/core/formats/dates';
import { memoize } from '@/core/formats/memoize';
import type { Language } from '@/core/formats/number-format';

const format = memoize((language: string, withYear: number) => {
  // English dates are written as in Europe: "8 December".
  const locale = language === 'en' ? 'en-GB' : language;
  const year = withYear ? ('numeric' as const) : undefined;
  return new Intl.DateTimeFormat(locale, { day: 'numeric', month: 'long', year, timeZone: 'UTC' });
});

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
      return format(language ?? 'it', Number(day.slice(0, 4) !== today.slice(0, 4))).format(Date.parse(day));
  }
}
