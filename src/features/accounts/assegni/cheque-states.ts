const BLACK = '#000000';
const PURPLE = '#5900b3';
const GREEN = '#258f2a';
const ORANGE = '#ff4000';
const RED = '#b30000';

/** Colour by state code. */
type StateColours = Readonly<Record<string, string | undefined>>;

const STATI_ITALIA: StateColours = {
  0: BLACK,
  1: PURPLE,
  2: PURPLE,
  3: PURPLE,
  4: PURPLE,
  5: PURPLE,
  6: PURPLE,
  7: GREEN,
  8: RED,
  9: RED,
  A: ORANGE,
  B: GREEN,
  C: GREEN,
  D: GREEN,
  E: GREEN,
  F: PURPLE,
  G: PURPLE,
  H: ORANGE,
  I: ORANGE,
  L: RED,
  M: ORANGE,
  N: RED,
  P: GREEN,
  R: GREEN,
};

const STATI_ESTERO: StateColours = {
  0: BLACK,
  R: '#ffff00',
  A: ORANGE,
  B: PURPLE,
  1: PURPLE,
  2: PURPLE,
  3: PURPLE,
  // Blocked at the customer's request: a known state, but without a colour.
  4: undefined,
  S: '#0059b3',
  P: GREEN,
  X: '#ff99cc',
};

export interface ChequeState {
  readonly colour: string | undefined;
  readonly text: string;
}

/** An unknown state shows its code. */
const stateOf = (states: StateColours, code: string, text: string): ChequeState => ({
  colour: states[code],
  text: code in states ? text : code,
});

export const statoItalia = (code: string, text: 'stato' | 'descrizione' = 'descrizione'): ChequeState =>
  stateOf(STATI_ITALIA, code, `assegni.statiItalia.${code}.${text}`);

export const statoEstero = (code: string): ChequeState =>
  stateOf(STATI_ESTERO, code, `assegni.statiEstero.${code}.stato`);

export const LEGENDA_ITALIA: readonly ChequeState[] = [
  statoItalia('0'),
  ...['7', 'A', '1', '8'].map((code) => statoItalia(code, 'stato')),
];
export const LEGENDA_ESTERO: readonly ChequeState[] = ['0', 'P', 'A', 'B', 'S'].map(statoEstero);
