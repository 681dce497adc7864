import type { Day } from '@/core/formats/dates';
import { inOneYear } from './in-one-year';

it.each<[Day, Day]>([
  ['2026-12-22', '2027-12-22'],
  ['2028-02-29', '2029-03-01'],
  ['2027-02-28', '2028-02-28'],
])('a year after %s is %s', (day, later) => expect(inOneYear(day)).toBe(later));
