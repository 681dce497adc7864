/**
 * Ionic calls the picked day `aria-selected`, which a button cannot be: screen readers pass over it. It is pressed
 * instead, for as long as the grid stands. Gives back what ends that.
 */
export function pressDays(grid: ShadowRoot): () => void {
  const press = () =>
    grid.querySelectorAll('.calendar-day').forEach((day) => {
      const pressed = `${day.classList.contains('calendar-day-active')}`;
      if (day.hasAttribute('aria-selected')) day.removeAttribute('aria-selected');
      if (day.getAttribute('aria-pressed') !== pressed) day.setAttribute('aria-pressed', pressed);
    });
  const observer = new MutationObserver(press);
  observer.observe(grid, {
    subtree: true,
    childList: true,
    attributes: true,
    attributeFilter: ['class', 'aria-selected'],
  });
  press();
  return () => observer.disconnect();
}
