/** Shows a web page over the app, or opens it outside if that isn't possible. */
export abstract class InAppBrowser {
  /** Rejects addresses that can't be opened outside the app. */
  abstract open(address: string): Promise<void>;
}
