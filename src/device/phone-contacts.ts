export interface PhoneContact {
  readonly name?: string | null;
  readonly numbers: readonly string[];
  readonly emails: readonly string[];
}

/** The contacts that the phone itself keeps. */
export abstract class PhoneContacts {
  /** Asks the user for the permission; without it there are none. The e-mail addresses come only when asked for. */
  abstract read(emails: boolean): Promise<readonly PhoneContact[]>;
}
