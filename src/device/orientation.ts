/** How the screen may be turned. Each turn reaches the page as the window event "orientationchange". */
export abstract class Orientation {
  abstract lockPortrait(): Promise<void>;
  abstract unlock(): Promise<void>;
}
