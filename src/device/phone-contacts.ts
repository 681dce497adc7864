export interface PhoneContact {
  readonly name?: string | null;
  readonly numbers: readonly string[];
  readonly emails: readonly string[];
}

/** The contacts that the phone itself keeps. Only provided where they can be read. */
export abstract class PhoneContacts {
  /** Asks the user for the permission; without it there are none. */
  abstract read(): Promise<readonly PhoneContact[]>;
}
