/** Shows a page of the web over the app. Where nothing does, it opens outside. */
export abstract class InAppBrowser {
  /** Rejects what is no address to open. */
  abstract open(address: string): Promise<void>;
}
