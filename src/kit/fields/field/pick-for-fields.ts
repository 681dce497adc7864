import type { ModalService } from '../../overlays/modal-service';

const EMPTY = 'core-field :is(button[fieldTarget]:empty, :placeholder-shown):enabled';

/**
 * Like `ModalService.show`, for a choice that prefills fields of the form below. After a choice, it focuses the next
 * empty field, or the first empty one if none follows.
 */
export async function pickForFields<R>(
  modals: ModalService,
  ...shown: Parameters<ModalService['show']>
): Promise<R | null | undefined> {
  const from = document.activeElement;
  const picked = await modals.show<R>(...shown);
  if (picked) void modals.closed().then(() => focusNextEmpty(from));
  return picked;
}

function focusNextEmpty(from: Element | null): void {
  const left = [...document.querySelectorAll<HTMLElement>(EMPTY)].filter(
    (field) => field.offsetParent && !field.matches('[readonly]'),
  );
  const follows = (field: Element) =>
    !!from && !!(from.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING);
  const field = left.find(follows) ?? left[0];
  field?.scrollIntoView({ block: 'nearest' });
  field?.focus({ preventScroll: true });
}
