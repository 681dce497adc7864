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
  // The tapped button isn't always the focused element: an iPhone leaves the focus in the field.
  const from = window.event?.target;
  const picked = await modals.show<R>(...shown);
  if (picked) void modals.closed().then(() => focusNextEmpty(from));
  return picked;
}

function focusNextEmpty(from?: EventTarget | null): void {
  const left = [...document.querySelectorAll<HTMLElement>(EMPTY)].filter(
    (field) => field.offsetParent && !field.matches('[readonly]'),
  );
  const follows = (field: Element) =>
    from instanceof Node && !!(from.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING);
  const field = left.find(follows) ?? left[0];
  field?.scrollIntoView({ block: 'nearest' });
  field?.focus({ preventScroll: true });
}
