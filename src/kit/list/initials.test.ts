import { initials } from './initials';

it.each([
  ['Giulia Contarello', 'GC'],
  ['Ada Ferrandini', 'AF'],
  ['Dott.ssa Irene Soldavini', 'IS'],
  ['Condominio Via dei Tigli', 'CT'],
  ['Scuola di Musica Armonici', 'SM'],
  ['Li Na', 'LN'],
  ['élodie', 'É'],
  ['S.p.A.', 'S'],
  ['* ', ''],
  [null, ''],
])('the initials of "%s" are "%s"', (name, expected) => {
  expect(initials(name)).toBe(expected);
});
