/** Links with the app's own URL scheme. They start the app, or reach it while it is running. */
export abstract class DeepLinks {
  /** If a link has started the app, the handler gets that one first. */
  abstract onLink(handler: (link: string) => void): void;
}
