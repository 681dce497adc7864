import type { MovimentoGestito } from '@/domain/filing/gestione-movimenti-service';
import { Criteria, managementFields, passes } from './movement-criteria';

const movement = (change: Partial<MovimentoGestito> = {}): MovimentoGestito => ({
  dataContabile: '2024-03-05',
  dataValuta: '2024-03-05',
  descrizione: 'Supermercato',
  descrizioneAggiuntiva: 'Carta 1234',
  totale: -50.1,
  tipo: '43',
  causale: '43',
  servizioProvenienza: '16',
  strumento: 1,
  comparto: 'USCITE',
  idCategoriaPfm: 30,
  tags: ['casa'],
  ...change,
});
const option = (id: unknown, label = '') => ({ id, label });

it.each<[string, Partial<MovimentoGestito>, Criteria, boolean]>([
  ['all at first', {}, {}, true],
  ['no kind that is off', {}, { USCITE: false }, false],
  ['nothing of an unknown kind', { comparto: null }, {}, false],
  ['one of several categories, written as a text', {}, { categorie: [option('21'), option('30')] }, true],
  ['no other category', { idCategoriaPfm: 40 }, { categorie: [option(21), option(30)] }, false],
  ['one of the tags', {}, { tags: [option(1, 'regali'), option(2, 'casa')] }, true],
  ['nothing without a tag', { tags: null }, { tags: [option(2, 'casa')] }, false],
  ['an amount at the bounds, whatever its sign', {}, { importoDa: 50.1, importoA: 50.1 }, true],
  ['nothing above an upper bound of zero', {}, { importoA: 0 }, false],
  ['the keyword in either text', {}, { parolaChiave: 'Carta' }, true],
  ['no text without the keyword', { descrizioneAggiuntiva: null }, { parolaChiave: 'Carta' }, false],
])('lets through %s', (_, change, criteria, expected) => {
  expect(passes(movement(change), { ...managementFields().value, ...criteria })).toBe(expected);
});
