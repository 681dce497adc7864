export abstract class StatusBar {
  /** Default style, beside the page and not over it. */
  abstract showBesidePage(): Promise<void>;
  abstract onTap(handler: () => void): void;
}
