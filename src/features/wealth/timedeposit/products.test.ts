import { PRODUCTS, readSwitches } from './products';

it.each([
  [true, true],
  ['S', true],
  [false, false],
  ['false', false],
  ['', false],
  [0, false],
  [undefined, false],
])('reads a switch with the value "%s" as %s', (value, isOn) => {
  const switches = readSwitches(PRODUCTS[0], { 'TIMEDEPOSITACQUISTO.NASCONDI_PENALE': value });
  expect(switches.nascondiPenale).toBe(isOn);
});
