import { filterMessages, newestFirst } from './messages-filter';

const message = (idMessaggio: number, day: string, letto = true) => ({
  idMessaggio,
  dataInserimento: `2026-05-${day}+0200`,
  letto,
});
const MESSAGES = newestFirst([
  message(1, '01T09:00', false),
  message(7, '20T10:00'),
  message(6, '20T09:00'),
  message(2, '02T09:00', false),
  message(3, '10T00:00'),
  message(5, '19T23:59', false),
  message(4, '12T09:00'),
]);
const OPEN = { dataIniziale: null, dataFinale: null, ultimeComunicazioni: false, nonLetti: false };

it.each<[string, Partial<typeof OPEN> | object, string]>([
  ['an open period', {}, '7654321'],
  [
    'a period of whole days, including both bounds',
    { dataIniziale: '2026-05-10', dataFinale: '2026-05-19' },
    '543',
  ],
  ['a period that ends before it begins', { dataIniziale: '2026-05-19', dataFinale: '2026-05-10' }, ''],
  ['the latest ones, whatever the period', { ultimeComunicazioni: true, dataFinale: '2026-05-02' }, '76543'],
  ['unread ones', { nonLetti: true }, '521'],
  ['unread ones among the latest', { nonLetti: true, ultimeComunicazioni: true }, '5'],
])('filters the messages for %s', (_, filter, shown) => {
  const found = filterMessages(MESSAGES, { ...OPEN, ...filter });
  expect(found.map(({ idMessaggio }) => idMessaggio).join('')).toBe(shown);
});
