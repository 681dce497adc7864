import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { today } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { SaldoServices } from '@/core/session/saldo-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { inquiry, periodQuery } from './inquiry';
import { LegacyReads } from './legacy-reads';

const CARDS = [{ id: 'A' }, { id: 'B' }];

function open(getPostlogin: () => Promise<object>, cards = CARDS, asked?: string) {
  const navigateTo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: GlobalServices, useValue: { getPostlogin } },
      { provide: LegacyReads, useValue: { list: async () => cards } },
      { provide: Navigation, useValue: { navigateTo } },
      { provide: NotifyService, useValue: { showAlertErrore: async () => undefined } },
      { provide: SaldoServices, useValue: {} },
    ],
  });
  const read = vi.fn(async (_card: { id: string }, _days: object) => ['a']);
  const list = TestBed.runInInjectionContext(() =>
    inquiry({
      texts: '',
      subjects: [null, '/cards', 'card'],
      isAskedFor: ({ id }: { id: string }) => id === asked,
      period: 'CARDS',
      read: (card, days) => read(card, periodQuery(days)),
      items: (items) => items,
    }),
  );
  return { list, read, navigateTo };
}

it.each([
  [{ 'POSTLOGIN.CARDS.DATA_INIZIALE': '2026-01-31T00:00:00+01:00' }, '2026/01/31'],
  [new Error('no answer'), today().replaceAll('-', '/')],
])(
  "starts with the bank's period, or today if there is none (%o), and keeps the customer's own for the next card",
  async (said, first) => {
    const { list, read } = open(async () => {
      if (said instanceof Error) throw said;
      return said;
    });
    await vi.waitFor(() => expect(list.accounts()).toEqual(CARDS));
    await list.choose(CARDS[0]!);
    const dataFinale = today().replaceAll('-', '/');
    expect(read).toHaveBeenLastCalledWith(CARDS[0], { dataIniziale: first, dataFinale });
    list.criteria.period.patchValue({ dataIniziale: '2025-12-24' });
    await list.choose(CARDS[1]!);
    expect(read).toHaveBeenLastCalledWith(CARDS[1], { dataIniziale: '2025/12/24', dataFinale });
  },
);

it('starts with the card that the screen was opened for', async () => {
  const { list } = open(async () => ({}), CARDS, 'B');
  await vi.waitFor(() => expect(list.accounts()?.map(({ id }) => id)).toEqual(['B', 'A']));
});

it('sends a customer without a card to the home page', async () => {
  const { navigateTo } = open(async () => ({}), []);
  await vi.waitFor(() => expect(navigateTo).toHaveBeenCalledExactlyOnceWith('logged.home'));
});
