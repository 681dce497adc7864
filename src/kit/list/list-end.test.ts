import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ListEnd } from './list-end';
import { PagedList } from './paged-list';

it('loads pages until the screen is full, and offers a retry if one fails', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  let isFull = false;
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private readonly call: (entries: object[]) => void) {}
      observe() {
        setTimeout(() => this.call([{ isIntersecting: !isFull }]));
      }
      disconnect = vi.fn();
    },
  );
  const list = new PagedList<void, number>(async (_, page) => {
    if (page === 3) isFull = true;
    if (page === 5) throw new Error('down');
    return { items: [page], isLast: false };
  });
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ListEnd);
  fixture.componentRef.setInput('list', list);
  fixture.autoDetectChanges();
  await list.search();
  await vi.waitFor(() => expect(list.value()).toEqual([1, 2, 3]));
  // The next page isn't loaded until the end of the list comes near the screen.
  await new Promise((done) => setTimeout(done, 50));
  expect(list.value()).toEqual([1, 2, 3]);

  await list.more();
  await list.more();
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  expect(page.textContent).toContain('generic.elenco.nonDisponibile');
  page.querySelector('ion-button')!.click();
  await vi.waitFor(() => expect(list.state()).toBe('failed'));
});
