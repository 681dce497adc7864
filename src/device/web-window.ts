/** Shows web pages in a window over the app, and reports where they lead. Only one such window can be open. */
export abstract class WebWindow {
  /** `loaded` hears the address of every page that has loaded in it, `closed` that it is gone. */
  abstract open(
    address: string,
    closeLabel: string,
    loaded: (address: string) => void,
    closed?: () => void,
  ): Promise<'open' | 'not there'>;
  /** Does nothing when the user has closed it already. */
  abstract close(): Promise<void>;
}
