import { onRootEvent } from '@/core/root-context';
import { findById, isSameId } from '@/core/utility/lists';
import type { Contatto } from './contatto';

/**
 * For a form that shows or pays a contact. Calls `follow` with the contact's current data whenever the contacts are
 * read or changed, or with undefined when the contact has been deleted.
 *
 * Returns a function that gives a contact as changed since the form was created: the form may have been opened for a
 * contact whose change was still pending.
 */
export function followContact(
  id: () => string | number | null,
  follow: (contact: Contatto | undefined) => void,
): (contact: Contatto) => Contatto {
  let known: readonly Contatto[] = [];
  const isHe = (contact: Pick<Contatto, 'id'>) => isSameId(id(), contact.id);
  onRootEvent('rubrica:contact-changed', ({ id, contact }) => {
    if (contact) known = [contact, ...known];
    if (isHe({ id })) follow(contact);
  });
  onRootEvent('rubrica:contacts-read', (contacts) => {
    known = contacts;
    if (id() != null) follow(contacts.find(isHe));
  });
  return (contact) => findById(known, contact.id) ?? contact;
}
