import type { AdvancedParameters, OrderParameters } from '../orders/order-parameters';
import { advancedChoices, choiceOf, marketChoice } from './order-choices';

it.each<[string, Parameters<typeof choiceOf>, string[], string | null]>([
  ['the usual code', [['NEG', 'PCH'], 'PCH'], ['NEG', 'PCH'], 'PCH'],
  ['that of before while it is offered', [['NEG', 'PCH'], 'PCH', 'NEG'], ['NEG', 'PCH'], 'NEG'],
  ['the usual code once that of before is not', [['NEG', 'PCH'], 'PCH', 'CTP'], ['NEG', 'PCH'], 'PCH'],
  ['nothing when the usual code is not offered', [['NEG', 'PCH'], 'CTP'], ['NEG', 'PCH'], null],
  ['a code that comes alone', ['NEG', ' NEG '], ['NEG'], 'NEG'],
  ['"not required" without a usual code', [['', 'TON'], null], ['', 'TON'], ''],
  ['the usual code without a list', [undefined, 'NEG'], ['NEG'], 'NEG'],
  ['nothing without either', [null, ''], [], null],
])('chooses %s', (_, given, codes, chosen) => {
  expect(choiceOf(...given)).toEqual({ codes, chosen });
});

it.each<[OrderParameters, string | undefined, string[], string | null]>([
  [{ mercatiSelezione: 'true' }, undefined, ['MTA', 'FUO'], 'MTA'],
  [{ mercatiSelezione: 'true' }, 'FUO', ['MTA', 'FUO'], 'FUO'],
  [{ mercatiSelezione: 'false' }, 'FUO', ['MTA'], 'MTA'],
  [{ mercatiSelezione: 'false', mercato: 'EMO' }, undefined, [], null],
  [{ mercati: undefined }, undefined, ['MTA'], 'MTA'],
])('offers the markets that %j says, after %s', (more, before, codes, chosen) => {
  const mercati = [{ codiceMercato: 'MTA' }, { codiceMercato: 'FUO' }];
  expect(marketChoice({ mercati, mercato: 'MTA', ...more }, before)).toEqual({ codes, chosen });
});

it('keeps the way of execution, and begins anew with all that follows from it', () => {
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
