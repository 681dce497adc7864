import type { ModalService } from '../../overlays/modal-service';

const EMPTY = 'core-field :is(button[fieldTarget]:empty, :placeholder-shown):enabled';

/**
 * `ModalService.show` for what fills some fields of the form below: who has picked it goes on with the next field that is
 * left, or with the first when none follows.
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
