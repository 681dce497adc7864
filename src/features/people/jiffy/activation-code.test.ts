import { Component, signal } from '@angular/core';
import { LinkOpener } from '@/device/link-opener';
import { Share } from '@/device/share';
import { show } from '@/kit/fields/field/field-testing';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ActivationCode } from './activation-code';

const NOW = Date.parse('2026-12-22T10:00:00+01:00');
const LASTS_S = 120;

@Component({ imports: [ActivationCode], template: '<activation-code [given]="given()" />' })
class Host {
  readonly given = signal({});
}

afterEach(() => void vi.useRealTimers());

it.each([
  ['that is right', 0, false],
  ['that is an hour ahead', 3600, true],
  ['that is ahead by nearly the whole validity', LASTS_S - 5, true],
])(
  'a code can be copied until it expires, or always if its expiry is unknown, with a clock %s',
  async (_, ahead, isLater) => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: NOW + ahead * 1000 });
    const page = await show(
      Host,
      [LinkOpener, Share, NotifyService].map((provide) => ({ provide, useValue: {} })),
    );
    const dataScadenzaToken = new Date(NOW + LASTS_S * 1000).toISOString();
    await page.set({ given: { codice: '7731', dataScadenzaToken } });
    const canCopy = () => page.text('section').includes('copia');
    vi.advanceTimersByTime((LASTS_S - 10) * 1000);
    await page.set({});
    expect(canCopy()).toBe(true);
    vi.advanceTimersByTime(10_000);
    await page.set({});
    // With a clock that is ahead, nobody can tell whether the code is still valid, so it can be copied.
    expect(canCopy()).toBe(isLater);
  },
);
