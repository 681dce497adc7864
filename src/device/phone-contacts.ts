export interface PhoneContact {
  readonly name?: string | null;
  readonly numbers: readonly string[];
  readonly emails: readonly string[];
}

/** The phone's own address book. */
export abstract class PhoneContacts {
  /**
   * Asks for the permission first. The list is empty without it. E-mail addresses are only read if `emails` is true.
   */
  abstract read(emails: boolean): Promise<readonly PhoneContact[]>;
}
