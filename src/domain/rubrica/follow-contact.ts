import { onRootEvent } from '@/core/root-context';
import { isSameId } from '@/core/utility/lists';
import type { Contatto } from './contatto';

/**
 * For a form that pays a contact: `follow` gets him as the address book has him, whenever that is read or changed, and
 * nothing once he has been deleted.
 */
export function followContact(
  id: () => string | number | null,
  follow: (contact: Contatto | undefined) => void,
): void {
  const isHe = (contact: Pick<Contatto, 'id'>) => isSameId(id(), contact.id);
  onRootEvent('rubrica:contact-changed', ({ id, contact }) => {
    if (isHe({ id })) follow(contact);
  });
  onRootEvent('rubrica:contacts-read', (contacts) => {
    if (id() != null) follow(contacts.find(isHe));
  });
}
