import { markedParts } from './marked-text';

it.each([
  ['Niccolò Bar', 'OLO', 'Nicc[olò] Bar'],
  ['(Bar) *', '(bar) ', '[(Bar)] *'],
  ['Anna', 'n', 'A[n][n]a'],
  ['Anna', '', 'Anna'],
  ['<b>Anna</b>', 'x', '<b>Anna</b>'],
])('highlights in "%s" the search text "%s"', (text, query, marked) => {
  const parts = markedParts(text, query).map((part) => (part.found ? `[${part.text}]` : part.text));
  expect(parts.join('')).toBe(marked);
});
