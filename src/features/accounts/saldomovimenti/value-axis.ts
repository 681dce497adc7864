/** Maximum number of steps between the lowest and the highest value. */
const LINES = 4;
/** Minimum distance of a line from zero, as a share of the height. Closer lines would have overlapping labels. */
const DISTANCE = 0.09;

/** Rounds up to 1, 2, 5, 10, 20 and so on. */
function round(value: number): number {
  const power = 10 ** Math.floor(Math.log10(value));
  return [1, 2, 5, 10].find((step) => step * power >= value * 0.999999)! * power;
}

export interface ValueAxis {
  readonly lowest: number;
  readonly highest: number;
  /** Round values between `lowest` and `highest`, including zero. */
  readonly ticks: readonly number[];
}

/** Range and lines of the axis for columns that start at zero. */
export function valueAxis(values: readonly number[]): ValueAxis {
  const [min, max] = [Math.min(0, ...values), Math.max(0, ...values)];
  if (min === max) {
    return { lowest: 0, highest: 1, ticks: [0] };
  }
  const step = round((max - min) / LINES);
  // If one side of zero is shorter than a step, it ends at a round value of its own.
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
