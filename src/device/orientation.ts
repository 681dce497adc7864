/** Controls the rotation of the screen. When it rotates, the page gets the window event "orientationchange". */
export abstract class Orientation {
  abstract lockPortrait(): Promise<void>;
  abstract unlock(): Promise<void>;
}
