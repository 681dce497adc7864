/** Pages of the web in a window over the app, which follows where they lead. There is one such window at a time. */
export abstract class WebWindow {
  /** `loaded` hears the address of every page that has loaded in it. */
  abstract open(
    address: string,
    closeLabel: string,
    loaded: (address: string) => void,
  ): Promise<'open' | 'not there'>;
  /** Does nothing when the user has closed it already. */
  abstract close(): Promise<void>;
}
