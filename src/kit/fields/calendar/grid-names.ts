/**
 * Corrects what Ionic's month grid tells screen readers, until the returned function is called. The selected day gets
 * `aria-pressed`, because `aria-selected` isn't valid on a button. Labels that begin with an English key of `words` get
 * its translation instead.
 */
export function nameGrid(grid: ShadowRoot, words: Readonly<Record<string, string>>): () => void {
  const set = (element: Element, name: string, value: string) =>
    element.getAttribute(name) === value || element.setAttribute(name, value);
  const mend = () => {
    grid.querySelectorAll('.calendar-day').forEach((day) => {
      if (day.hasAttribute('aria-selected')) day.removeAttribute('aria-selected');
      set(day, 'aria-pressed', `${day.classList.contains('calendar-day-active')}`);
    });
    for (const [english, word] of Object.entries(words)) {
      grid
        .querySelectorAll(`[aria-label^="${english}"]`)
        .forEach((element) => set(element, 'aria-label', element.ariaLabel!.replace(english, word)));
    }
  };
  const observer = new MutationObserver(mend);
  observer.observe(grid, {
    subtree: true,
    childList: true,
    attributes: true,
    attributeFilter: ['class', 'aria-selected', 'aria-label'],
  });
  mend();
  return () => observer.disconnect();
}
