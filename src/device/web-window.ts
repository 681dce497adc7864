/** Shows web pages in a window over the app, and reports their addresses. Only one such window can be open. */
export abstract class WebWindow {
  /** `loaded` gets the address of every page that has loaded. `closed` is called when the window has closed. */
  abstract open(
    address: string,
    closeLabel: string,
    loaded: (address: string) => void,
    closed?: () => void,
  ): Promise<'open' | 'not there'>;
  /** Does nothing if the window is closed already. */
  abstract close(): Promise<void>;
}
