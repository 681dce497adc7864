/** So many lines at the most stand above each other. */
const LINES = 4;
/** Part of the height that a line keeps from the next one, or their figures would touch. */
const DISTANCE = 0.09;

/** The next higher of 1, 2, 5, 10, 20 … */
function round(value: number): number {
  const power = 10 ** Math.floor(Math.log10(value));
  return [1, 2, 5, 10].find((step) => step * power >= value * 0.999999)! * power;
}

export interface ValueAxis {
  readonly lowest: number;
  readonly highest: number;
  /** Round values between them, with zero. */
  readonly ticks: readonly number[];
}

/** The values that columns from zero are measured by. */
export function valueAxis(values: readonly number[]): ValueAxis {
  const [min, max] = [Math.min(0, ...values), Math.max(0, ...values)];
  if (min === max) {
    return { lowest: 0, highest: 1, ticks: [0] };
  }
  const step = round((max - min) / LINES);
  // A side shorter than a step ends at a round value of its own.
  const end = (length: number) => (length > 0 && length < step ? round(length) : length);
  const [lowest, highest] = [-end(-min), end(max)];
  const side = (length: number) =>
    length < step
      ? [length]
      : Array.from({ length: Math.floor(length / step + 1e-6) }, (_, index) => (index + 1) * step);
  const isApart = (value: number) => Math.abs(value) / (highest - lowest) >= DISTANCE;
  return {
    lowest,
    highest,
    ticks: [
      ...side(-lowest)
        .filter(isApart)
        .map((value) => -value)
        .reverse(),
      0,
      ...side(highest).filter(isApart),
    ],
  };
}
