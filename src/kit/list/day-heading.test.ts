import { dayHeading } from './day-heading';

it.each([
  ['2026-01-01T09:30:00+0100', 'it', 'generic.elenco.oggi'],
  ['2025-12-31', 'it', 'generic.elenco.ieri'],
  ['2025-12-08', 'it', '8 dicembre 2025'],
  ['2025-12-08', 'en', '8 December 2025'],
  ['2025-12-08', 'de', '8. Dezember 2025'],
  ['2026-01-18', 'it', '18 gennaio'],
  ['2026-02-30', 'it', ''],
  [null, 'it', ''],
])('on 1 January 2026, the day %s in the language "%s" has the heading "%s"', (date, language, heading) => {
  expect(dayHeading(date, '2026-01-01', language)).toBe(heading);
});
