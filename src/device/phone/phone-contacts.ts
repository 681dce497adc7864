import type { PhoneContacts } from '../phone-contacts';

const filled = (texts: readonly (string | null)[] = []) => texts.filter((text) => !!text) as string[];

/**
 * An iOS project must explain the use of contacts in `NSContactsUsageDescription`. An Android project must request
 * `READ_CONTACTS`.
 */
export const phoneContacts: PhoneContacts = {
  read: async (emails) => {
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts: permission } = await Contacts.requestPermissions();
    // On an iPhone, the user may share only some contacts.
    if (permission !== 'granted' && permission !== 'limited') return [];
    const { contacts } = await Contacts.getContacts({ projection: { name: true, phones: true, emails } });
    return contacts.map((contact) => ({
      name: contact.name?.display,
      numbers: filled(contact.phones?.map(({ number }) => number)),
      emails: filled(contact.emails?.map(({ address }) => address)),
    }));
  },
};
