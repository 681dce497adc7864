import { fillDates } from './fill-dates';

it.each([
  ['@+0d', '2026-12-23'],
  ['@-3d', '2026-12-20'],
  ['@-3b', '2026-12-18'],
  ['@+3b', '2026-12-28'],
  ['@-15b', '2026-12-07'],
  ['@-10M', '2026-02-28'],
  ['@-1M/', '11/2026'],
  ['@-1dT18:42', '2026-12-22T18:42+0100'],
  ['entro il @+9d/.', 'entro il 01/01/2027.'],
  ['livia@example.com', 'livia@example.com'],
])('turns the demo text "%s" into "%s"', (text, expected) => {
  const aWednesday = '2026-12-23';
  expect(fillDates(text, aWednesday)).toBe(expected);
});
