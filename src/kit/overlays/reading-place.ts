/** Also one that is closing: it gives the focus back to where it was. */
const WINDOWS = ':is(ion-modal, ion-alert):not(.overlay-hidden)';

/** A screen reader goes on reading here. Nothing scrolls, and no keyboard opens. */
export function readFrom(element: HTMLElement): void {
  element.tabIndex = -1;
  element.focus({ preventScroll: true });
}

/** The same once no window lies above the element, unless the customer is somewhere by then. */
export async function offerToRead(element: HTMLElement): Promise<void> {
  while (isCovered(element)) {
    await new Promise((resolve) => addEventListener('didDismiss', () => setTimeout(resolve), { once: true }));
  }
  if (document.activeElement === document.body) readFrom(element);
}

function isCovered(element: HTMLElement): boolean {
  const top = [...document.querySelectorAll(WINDOWS)].at(-1);
  return !!top && !top.contains(element);
}
