import { compareVersions } from './compare-versions';

describe('compareVersions', () => {
  it.each([
    ['4.0.1', '4.0.0', 1],
    ['4.10.0', '4.9.9', 1],
    ['4.9.9', '4.10.0', -1],
    ['4.0', '4.0.0', -1],
    ['4.0.0.0', '4.0.0', 1],
    ['4.00.0', '4.0.0', 0],
    ['4.x.2', '4.1.1', 1],
  ])('%s against %s is %i', (store, current, result) => {
    expect(compareVersions(store, current)).toBe(result);
  });
});
