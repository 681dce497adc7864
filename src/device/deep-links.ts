/** Addresses of the app's own scheme that open it or reach it while it runs. */
export abstract class DeepLinks {
  /** The link that started the app comes first. */
  abstract onLink(handler: (link: string) => void): void;
}
