/** Opens an address outside the app: the system browser, the dialler or the mail program. */
export abstract class LinkOpener {
  abstract open(address: string): Promise<void>;
}
