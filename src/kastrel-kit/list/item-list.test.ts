/*
 * Drives ItemList through a small host component: its items and failed signals put the list into
 * each state, and clicks come back through retries or the modal. The ModalService given here
 * merely stores the parameters passed to show in a shared object, and ModalRef is that same
 * object. An ItemDetail created by a test therefore starts from the row clicked before it, so the
 * click has to come first.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { APP_CONSTS } from '../../kastrel-core/app-consts';
import { STATES } from '../../kastrel-core/navigation/states';
import { ModalRef } from '../overlays/modal-ref';
import { ModalService } from '../overlays/modal-service';
import { ItemDetail } from './item-detail';
import { ItemList } from './item-list';

@Component({
  imports: [ItemList],
  template: `
    <item-list
      emptyText="none"
      [items]="items()"
      [entry]="entry"
      [failed]="failed()"
      (retry)="retries.push(1)"
    >
      <ng-template let-item>detail of {{ item }}</ng-template>
    </item-list>
  `,
})
class Host {
  readonly items = signal<readonly string[] | undefined>(undefined);
  readonly failed = signal(false);
  readonly retries: number[] = [];
  readonly entry = (title: string) => ({ title });
}

const many = (count: number) => Array.from({ length: count }, (_, index) => `item ${index}`);

describe('item-list', () => {
  let fixture: ComponentFixture<Host>;
  // One object for all tests: closeModal is not reset between them, and parameters keeps what the
  // last click stored.
  const modal = { parameters: {}, closeModal: vi.fn() };

  const textOf = ({ nativeElement }: ComponentFixture<unknown>) =>
    nativeElement.textContent.replace(/\s+/g, ' ').trim();
  const buttonsOf = ({ nativeElement }: ComponentFixture<unknown>): HTMLButtonElement[] => [
    ...nativeElement.querySelectorAll('button'),
  ];

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: APP_CONSTS, useValue: { ENV: {} } },
        { provide: STATES, useValue: {} },
        { provide: ModalRef, useValue: modal },
        {
          provide: ModalService,
          useValue: { show: async (_: unknown, parameters: object) => (modal.parameters = parameters) },
        },
      ],
    });
    fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
  });

  it('is grey before the first answer, and then says whether there is nothing or it could not be read', async () => {
    const { items, failed, retries } = fixture.componentInstance;
    expect(
      fixture.nativeElement.querySelectorAll('[aria-hidden=true] .waiting, [aria-hidden=true].waiting')
        .length,
    ).toBeGreaterThan(0);
    items.set([]);
    await fixture.whenStable();
    expect(textOf(fixture)).toBe('none');
    // Failure is set while items is still an empty array, so the message has to win over the empty
    // text. No translations are loaded, hence the key itself is what appears.
    failed.set(true);
    await fixture.whenStable();
    expect(textOf(fixture)).toContain('generic.elenco.nonDisponibile');
    fixture.nativeElement.querySelector('ion-button').click();
    expect(retries).toEqual([1]);
  });

  it('shows the first rows at once and then all of them', async () => {
    fixture.componentInstance.items.set(many(230));
    fixture.detectChanges();
    expect(buttonsOf(fixture)).toHaveLength(50);
    // The remaining rows come by timers, two parts of 50 at a time: 1, 3, then 5 parts, which is
    // 50, 150, then 230 rows.
    await vi.waitFor(() => expect(buttonsOf(fixture)).toHaveLength(230));
    expect(buttonsOf(fixture)[229]!.textContent).toContain('item 229');
  });

  it('steps from one detail to the next, to the ends of the list', async () => {
    const { items } = fixture.componentInstance;
    items.set(many(60));
    await vi.waitFor(() => expect(buttonsOf(fixture)).toHaveLength(60));
    // The last but one of 60 rows, so that a single step forward reaches the end.
    buttonsOf(fixture)[58]!.click();

    const detail = TestBed.createComponent(ItemDetail);
    await detail.whenStable();
    // The arrows are the last two buttons of the detail; whatever buttons precede them are
    // dropped.
    const [previous, next] = buttonsOf(detail).slice(-2) as [HTMLButtonElement, HTMLButtonElement];
    const shown = () => [/detail of item \d+/.exec(textOf(detail))?.[0], previous.disabled, next.disabled];
    expect(shown()).toEqual(['detail of item 58', false, false]);
    next.click();
    await detail.whenStable();
    expect(shown()).toEqual(['detail of item 59', false, true]);

    // The list is read again behind the detail: it cannot be, and then it is shorter.
    items.set(undefined);
    await detail.whenStable();
    previous.click();
    await detail.whenStable();
    expect(shown()).toEqual(['detail of item 58', false, false]);
    // Index 58 no longer exists in a list of one. The detail keeps its item, and its count becomes
    // max(1, 58 + 1) = 59, which makes 58 the last position and disables the forward arrow.
    items.set(many(1));
    await detail.whenStable();
    expect(shown()).toEqual(['detail of item 58', false, true]);

    // Destroying the host destroys the list, on whose DestroyRef the detail has registered
    // closeModal.
    fixture.destroy();
    expect(modal.closeModal).toHaveBeenCalled();
  });
});
