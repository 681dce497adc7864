import type { AdvancedParameters, OrderParameters } from '../orders/order-parameters';
import { advancedChoices, choiceOf, marketChoice } from './order-choices';

it.each<[string, Parameters<typeof choiceOf>, string[], string | null]>([
  ['the default code', [['NEG', 'PCH'], 'PCH'], ['NEG', 'PCH'], 'PCH'],
  ['the previous code while it is offered', [['NEG', 'PCH'], 'PCH', 'NEG'], ['NEG', 'PCH'], 'NEG'],
  [
    'the default code if the previous one is no longer offered',
    [['NEG', 'PCH'], 'PCH', 'CTP'],
    ['NEG', 'PCH'],
    'PCH',
  ],
  ['nothing if the default code is not offered', [['NEG', 'PCH'], 'CTP'], ['NEG', 'PCH'], null],
  ['a single code that comes without a list', ['NEG', ' NEG '], ['NEG'], 'NEG'],
  ['"not required" if there is no default code', [['', 'TON'], null], ['', 'TON'], ''],
  ['the default code if there is no list', [undefined, 'NEG'], ['NEG'], 'NEG'],
  ['nothing if there is neither a list nor a default code', [null, ''], [], null],
])('selects %s', (_, given, codes, chosen) => {
  expect(choiceOf(...given)).toEqual({ codes, chosen });
});

it.each<[OrderParameters, string | undefined, string[], string | null]>([
  [{ mercatiSelezione: 'true' }, undefined, ['MTA', 'FUO'], 'MTA'],
  [{ mercatiSelezione: 'true' }, 'FUO', ['MTA', 'FUO'], 'FUO'],
  [{ mercatiSelezione: 'false' }, 'FUO', ['MTA'], 'MTA'],
  [{ mercatiSelezione: 'false', mercato: 'EMO' }, undefined, [], null],
  [{ mercati: undefined }, undefined, ['MTA'], 'MTA'],
])(
  'offers and selects markets for the parameters %j and the previous market %s',
  (more, before, codes, chosen) => {
    const mercati = [{ codiceMercato: 'MTA' }, { codiceMercato: 'FUO' }];
    expect(marketChoice({ mercati, mercato: 'MTA', ...more }, before)).toEqual({ codes, chosen });
  },
);

it('keeps the chosen way of execution, and resets the options that depend on it', () => {
  const parameters: AdvancedParameters = {
    esecuzione: ['NEG', 'PCH'],
    esecuzioneDefault: 'NEG',
    validita: ['VSC', 'VSD'],
    validitaDefault: 'VSC',
    prezzoDefault: 'ECO',
  };
  const choices = advancedChoices(parameters, 'PCH');
  expect(Object.entries(choices).map(([name, { chosen }]) => [name, chosen])).toEqual([
    ['esecuzione', 'PCH'],
    ['condizioneQuantita', ''],
    ['condizionePrezzo', null],
    ['validita', 'VSC'],
  ]);
});
