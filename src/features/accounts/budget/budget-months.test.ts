import { lastMonths } from './budget-months';

it.each([
  ['2024-03-31', 'MAR 2024,FEB 2024,GEN 2024,DIC 2023,NOV 2023', 'APR 2023'],
  ['2024-12-01', 'DIC 2024,NOV 2024,OTT 2024,SET 2024,AGO 2024', 'GEN 2024'],
  ['2025-01-31', 'GEN 2025,DIC 2024,NOV 2024,OTT 2024,SET 2024', 'FEB 2024'],
] as const)('offers twelve months on %s, the current one first', (today, first, last) => {
  const names = lastMonths(today).map(({ name }) => name);
  expect([names.slice(0, 5).join(), names.at(-1), names.length]).toEqual([first, last, 12]);
});
