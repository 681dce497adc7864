import { membersIn } from './members-in';

const people = [
  { nominativo: 'Ada', numeroTelefono: '+39 333 1234567' },
  { nominativo: 'Bruno', numeroTelefono: '3347654321' },
];
const ada = '3331234567';
const bruno = '3347654321';

it.each([
  ['a list of the members', { contatti: [{ numeroTelefono: ada }] }],
  ['a list of their numbers', [`0039${ada}`]],
  [
    'a list of all people with a flag',
    [
      { nominativo: 'Ada', numeroTelefono: ada, aderente: true },
      { nominativo: 'Bruno', numeroTelefono: bruno, aderente: false },
    ],
  ],
  [
    'a list with letters instead of flags',
    [
      { numeroTelefono: ada, stato: { p2p: 'S' } },
      { numeroTelefono: bruno, stato: { p2p: 'N' } },
    ],
  ],
  [
    'a list with an unknown word instead of a flag',
    [
      { numeroTelefono: ada, aderente: 'true' },
      { numeroTelefono: bruno, aderente: 'SCONOSCIUTO' },
    ],
  ],
  ['flags by phone number', { esito: 'OK', contatti: { [ada]: true, [bruno]: null } }],
])('finds the members in %s', (_, answer) => {
  expect(membersIn(answer, people)).toEqual([ada]);
});
