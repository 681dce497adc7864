/*
 * Checks how the slider splits records into slides and which events it emits. A host component
 * holds the inputs as signals, so a test can change them between steps, and logs each event as
 * text with the record's title.
 */
import { Component, signal } from '@angular/core';
import { show } from '../../fields/field/field-testing';
import { Bubble, BubbleSlider } from './bubble-slider';

@Component({
  imports: [BubbleSlider],
  template: `
    <bubble-slider
      label="Bozze"
      highlightFirst
      [deletable]="deletable()"
      [selectable]="selectable()"
      [items]="items()"
      (itemSelected)="events.push('open ' + $event.title)"
      (itemDeleted)="events.push('delete ' + $event.title)"
    />
  `,
})
class Host {
  readonly items = signal<readonly Bubble[]>([]);
  readonly deletable = signal(true);
  readonly selectable = signal(true);
  readonly events: string[] = [];
}

/**
 * Titles count from B0, so a logged event tells which position was hit.
 */
const bubbles = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ title: `B${index}`, amount: 5 }));

describe('bubble-slider', () => {
  // Seven records need three slides, as 7 / 3 rounds up: positions 0 to 2, 3 to 5, and 6 alone.
  it.each([
    [0, []],
    [3, [3]],
    [7, [3, 3, 1]],
  ])('shows %i records on slides of %j', async (count, slides) => {
    const page = await show(Host);
    await page.set({ items: bubbles(count) });
    const element = page.find('bubble-slider');
    expect([...element.querySelectorAll('ul')].map((slide) => slide.children.length)).toEqual(slides);
    // One highlight however many slides there are, and none without records.
    expect(element.querySelectorAll('em').length).toBe(count ? 1 : 0);
  });

  it('reports the record that is tapped or to be deleted, and nothing where records are display only', async () => {
    const page = await show(Host);
    await page.set({ items: bubbles(4) });
    // Four records leave B3 alone on the last slide, while the first delete button belongs to B0.
    await page.click('ul:last-of-type li button');
    await page.click('li .delete');
    expect(page.component.events).toEqual(['open B3', 'delete B0']);
    await page.set({ selectable: false, deletable: false });
    await page.click('li button');
    // Still the two events from before, so the last click added none.
    expect(page.component.events.length).toBe(2);
    expect(page.find('.delete')).toBeNull();
  });
});
