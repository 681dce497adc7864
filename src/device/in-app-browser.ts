/** Shows a web page over the app, or opens it outside if that isn't possible. */
export abstract class InAppBrowser {
  /** Rejects if the address can be opened neither way. */
  abstract open(address: string): Promise<void>;
}
