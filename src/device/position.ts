export interface Coordinates {
  readonly latitude: number;
  readonly longitude: number;
}

/** Where the phone is. */
export abstract class Position {
  /** Asks the user for the permission. Nothing without it, and when the phone does not find out in time. */
  abstract read(precise: boolean): Promise<Coordinates | undefined>;
}

/** So long the phone may look for itself. */
export const POSITION_TIMEOUT_MS = 10_000;
