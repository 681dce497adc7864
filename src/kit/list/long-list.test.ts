import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LongList } from './long-list';

@Component({
  imports: [LongList],
  template: `
    <long-list [items]="items()">
      <ng-template let-part let-start="start">
        @for (item of part; track $index) {
          <b>{{ start + $index }}: {{ item }}</b>
        }
      </ng-template>
    </long-list>
  `,
})
class Host {
  readonly items = signal<readonly string[]>([]);
  readonly list = viewChild.required(LongList);
}

/** For each part of the list, the browser's callback that tells whether the part is near the screen. */
const shows: ((isIntersecting: boolean) => void)[] = [];

it('draws parts near the screen and those requested by reach(), but only parts near the screen for new items', async () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(call: (entries: object[]) => void) {
        shows.push((isIntersecting) => call([{ isIntersecting }]));
      }
      observe = vi.fn();
      disconnect = vi.fn();
    },
  );
  const fixture = TestBed.createComponent(Host);
  const { items, list } = fixture.componentInstance;
  const drawn = async () => {
    await fixture.whenStable();
    const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('b')];
    return [rows.length, rows.at(-1)?.textContent];
  };
  const names = (prefix: string) => Array.from({ length: 8000 }, (_, index) => `${prefix}${index}`);

  items.set(names('a'));
  expect(await drawn()).toEqual([50, '49: a49']);
  shows[1]!(true);
  expect(await drawn()).toEqual([100, '99: a99']);
  list().reach(7999);
  expect(await drawn()).toEqual([150, '7999: a7999']);
  items.set(names('b'));
  expect(await drawn()).toEqual([100, '99: b99']);
});
