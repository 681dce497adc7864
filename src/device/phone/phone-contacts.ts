import type { PhoneContacts } from '../phone-contacts';

const filled = (texts: readonly (string | null)[] = []) => texts.filter((text) => !!text) as string[];

/**
 * An iOS project must say in `NSContactsUsageDescription` what the contacts are for, an Android one must ask for
 * `READ_CONTACTS`.
 */
export const phoneContacts: PhoneContacts = {
  read: async (emails) => {
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts: permission } = await Contacts.requestPermissions();
    // The user of an iPhone may share a few of them.
    if (permission !== 'granted' && permission !== 'limited') return [];
    const { contacts } = await Contacts.getContacts({ projection: { name: true, phones: true, emails } });
    return contacts.map((contact) => ({
      name: contact.name?.display,
      numbers: filled(contact.phones?.map(({ number }) => number)),
      emails: filled(contact.emails?.map(({ address }) => address)),
    }));
  },
};
