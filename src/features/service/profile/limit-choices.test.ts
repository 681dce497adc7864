import { limitChoices } from './limit-choices';

const range = { min: 500, max: 2000, step: 500 };

it.each([
  ['nothing spent', range, 1000, 0, 0, [500, 1000, 1500, 2000]],
  ['part of the limit spent', range, 1000, 700, 0, [1000, 1500, 2000]],
  ['the current limit used up', range, 1000, 1000, 0, [1000, 1500, 2000]],
  ['more spent than the highest step', range, 2000, 2300, 0, [2000]],
  ['a current limit between the steps', range, 1250, 0, 0, [500, 1000, 1250, 1500, 2000]],
  ['a current limit above the steps', range, 9000, 0, 0, [500, 1000, 1500, 2000, 9000]],
  ['a monthly limit for a daily one of 1500', range, 1000, 0, 1500, [1500, 2000]],
  ['steps of cents', { min: 0.1, max: 0.4, step: 0.1 }, 0.3, 0, 0, [0.1, 0.2, 0.3, 0.4]],
  ['a step of zero', { ...range, step: 0 }, 1000, 0, 0, []],
  ['a negative step', { ...range, step: -500 }, 1000, 0, 0, []],
  ['a bound that is not a number', { ...range, max: NaN }, 1000, 0, 0, []],
])('offers the right limits with %s', (_, bounds, present, spent, atLeast, offered) => {
  expect(limitChoices(bounds, present, spent, atLeast)).toEqual(offered);
});
