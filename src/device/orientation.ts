export abstract class Orientation {
  abstract lockPortrait(): Promise<void>;
  abstract unlock(): Promise<void>;
  /** The angle is 0 in portrait. */
  abstract onChange(handler: (angle: number) => void): void;
}
