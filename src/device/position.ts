export interface Coordinates {
  readonly latitude: number;
  readonly longitude: number;
}

/** The phone's geographic position. */
export abstract class Position {
  /** Asks for the permission first. Undefined without it, or if the phone doesn't find its position in time. */
  abstract read(precise: boolean): Promise<Coordinates | undefined>;
}

/** Time limit for finding the position. */
export const POSITION_TIMEOUT_MS = 10_000;
