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

const bubbles = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ title: `B${index}`, amount: 5 }));

describe('bubble-slider', () => {
  it('marks only the first item as new', async () => {
    const page = await show(Host);
    await page.set({ items: bubbles(3) });
    const rows = [...page.find('bubble-slider').querySelectorAll('li')].map(({ textContent }) => textContent);
    expect(rows.map((text) => text.includes('NEW'))).toEqual([true, false, false]);
  });

  it('emits the item that the customer opens or deletes, and nothing if items are display only', async () => {
    const page = await show(Host);
    await page.set({ items: bubbles(4) });
    await page.click('li:last-of-type button');
    await page.click('li .delete');
    expect(page.component.events).toEqual(['open B3', 'delete B0']);
    await page.set({ selectable: false, deletable: false });
    await page.click('li button');
    expect(page.component.events.length).toBe(2);
    expect(page.find('.delete')).toBeNull();
  });
});
