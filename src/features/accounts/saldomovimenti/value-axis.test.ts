import { valueAxis } from './value-axis';

it.each([
  [
    [2074.3, -450, 12],
    [-500, 2074.3],
    [-500, 0, 1000, 2000],
  ],
  [
    [-3, -41],
    [-41, 0],
    [-40, -20, 0],
  ],
  [
    [0.1, 0.3],
    [0, 0.3],
    [0, 0.1, 0.2, 0.3],
  ],
  [
    [5000, -1],
    [-1, 5000],
    [0, 2000, 4000],
  ],
  [[0, 0], [0, 1], [0]],
  [[], [0, 1], [0]],
])('the axis for the values %j has the range %j and lines at %j', (values, ends, ticks) => {
  const axis = valueAxis(values);
  expect([axis.lowest, axis.highest]).toEqual(ends);
  expect(axis.ticks.map((tick) => Number(tick.toFixed(6)))).toEqual(ticks);
});
