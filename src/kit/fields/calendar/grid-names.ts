/**
 * Mends what Ionic tells screen readers of its grid, for as long as that stands. The picked day it calls
 * `aria-selected`, which a button cannot be: it is pressed instead. What Ionic names in English begins with one of these
 * words, which gives way to ours. Gives back what ends that.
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
