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
  ['every movement by default', {}, {}, true],
  ['no movement of a kind that is switched off', {}, { USCITE: false }, false],
  ['no movement of an unknown kind', { comparto: null }, {}, false],
  [
    'a movement of a selected category, even if its id is a text',
    {},
    { categorie: [option('21'), option('30')] },
    true,
  ],
  ['no movement of another category', { idCategoriaPfm: 40 }, { categorie: [option(21), option(30)] }, false],
  ['a movement with one of the selected tags', {}, { tags: [option(1, 'regali'), option(2, 'casa')] }, true],
  ['no movement without a selected tag', { tags: null }, { tags: [option(2, 'casa')] }, false],
  ['an amount equal to the bounds, whatever its sign', {}, { importoDa: 50.1, importoA: 50.1 }, true],
  ['no amount above an upper bound of zero', {}, { importoA: 0 }, false],
  ['a movement with the keyword in either description', {}, { parolaChiave: 'Carta' }, true],
  ['no movement without the keyword', { descrizioneAggiuntiva: null }, { parolaChiave: 'Carta' }, false],
])('the filter lets through %s', (_, change, criteria, expected) => {
  expect(passes(movement(change), { ...managementFields().value, ...criteria })).toBe(expected);
});
