const WINDOWS = ':is(ion-modal, ion-alert):not(.overlay-hidden)';

/**
 * A screen reader goes on reading here. Nothing scrolls, and no keyboard opens. An open window keeps the focus, for its
 * next button may be pressed just now.
 */
export function readFrom(element: HTMLElement): void {
  if (windowAbove(element)?.presented) {
    void offerToRead(element);
  } else {
    element.tabIndex = -1;
    element.focus({ preventScroll: true });
  }
}

/** The same once no window lies above the element, unless the customer is somewhere by then. */
export async function offerToRead(element: HTMLElement): Promise<void> {
  while (windowAbove(element)) {
    await new Promise((resolve) => addEventListener('didDismiss', () => setTimeout(resolve), { once: true }));
  }
  if (document.activeElement === document.body) readFrom(element);
}

/** Also one that is closing: it gives the focus back to where it was. */
export function windowAbove(element: HTMLElement): (Element & { readonly presented?: boolean }) | undefined {
  const top = [...document.querySelectorAll(WINDOWS)].at(-1);
  return top?.contains(element) ? undefined : top;
}
