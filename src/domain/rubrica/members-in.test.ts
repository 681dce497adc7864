import { membersIn } from './members-in';

const people = [
  { nominativo: 'Ada', numeroTelefono: '+39 333 1234567' },
  { nominativo: 'Bruno', numeroTelefono: '3347654321' },
];
const ada = '3331234567';
const bruno = '3347654321';

it.each([
  ['a list of the members', { contatti: [{ numeroTelefono: ada }] }],
  ['their numbers alone', [`0039${ada}`]],
  [
    'everybody, with a yes or a no',
    [
      { nominativo: 'Ada', numeroTelefono: ada, aderente: true },
      { nominativo: 'Bruno', numeroTelefono: bruno, aderente: false },
    ],
  ],
  [
    'texts in place of flags',
    [
      { numeroTelefono: ada, stato: { p2p: 'S' } },
      { numeroTelefono: bruno, stato: { p2p: 'N' } },
    ],
  ],
  [
    'a word that is no yes',
    [
      { numeroTelefono: ada, aderente: 'true' },
      { numeroTelefono: bruno, aderente: 'SCONOSCIUTO' },
    ],
  ],
  ['flags by number', { esito: 'OK', contatti: { [ada]: true, [bruno]: null } }],
])('reads who is a member from %s', (_, answer) => {
  expect(membersIn(answer, people)).toEqual([ada]);
});
