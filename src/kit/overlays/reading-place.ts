const WINDOWS = ':is(ion-modal, ion-alert):not(.overlay-hidden)';

/**
 * Moves the focus to the element, so that screen readers continue there. Neither scrolls nor opens a keyboard. An open
 * modal or popup keeps the focus, because the customer may be about to press one of its buttons.
 */
export function readFrom(element: HTMLElement): void {
  if (windowAbove(element)?.presented) {
    void offerToRead(element);
  } else {
    element.tabIndex = -1;
    element.focus({ preventScroll: true });
  }
}

/** Like `readFrom`, but waits until no modal or popup is above, and takes the focus from no other element. */
export async function offerToRead(element: HTMLElement): Promise<void> {
  while (windowAbove(element)) {
    await new Promise((resolve) => addEventListener('didDismiss', () => setTimeout(resolve), { once: true }));
  }
  if (document.activeElement === document.body) readFrom(element);
}

/** The modal or popup above the element. One that is closing counts, because it still returns the focus. */
export function windowAbove(element: HTMLElement): (Element & { readonly presented?: boolean }) | undefined {
  const top = [...document.querySelectorAll(WINDOWS)].at(-1);
  return top?.contains(element) ? undefined : top;
}
