const EMPTY = 'core-field :is(button[fieldTarget]:empty, [fieldTarget]:placeholder-shown):enabled';

/**
 * For who has chosen what fills some fields: he goes on with the next one that is left, or with the first when none
 * follows. `from` has the focus while he begins to choose.
 */
export function focusNextEmpty(from: Element | null): void {
  const left = [...document.querySelectorAll<HTMLElement>(EMPTY)].filter(
    (field) => field.offsetParent && !field.matches('[readonly]'),
  );
  const follows = (field: Element) =>
    !!from && !!(from.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING);
  const field = left.find(follows) ?? left[0];
  field?.scrollIntoView({ block: 'nearest' });
  field?.focus({ preventScroll: true });
}
