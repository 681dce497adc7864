import { TestBed } from '@angular/core/testing';
import { ProviderAnswer, ProviderHttp } from '@/device/provider-http';
import { ProviderOutcome } from './provider-outcome';

const errore = { httpStatus: 400, codiceErrore: 'CREDENZIALE_ERRATA' };

describe('ProviderOutcome', () => {
  it.each<[string, ProviderAnswer, string]>([
    ['a response without an error', { status: 200, data: {} }, ''],
    ['a response without a body', { status: 204, data: '' }, ''],
    ['an error', { status: 200, data: { errore } }, 'CREDENZIALE_ERRATA'],
    ['an error without a code', { status: 400, data: { errore: { codiceErrore: '' } } }, 'ERROR'],
  ])('reads the outcome from %s', async (_, answer, outcome) => {
    TestBed.overrideProvider(ProviderHttp, { useValue: { post: async () => answer } });
    const outcomes = TestBed.inject(ProviderOutcome);
    expect(await outcomes.wait('https://provider.example', new AbortController().signal)).toBe(outcome);
  });

  it('keeps polling after an error page, because the payment may still be carried out', async () => {
    vi.useFakeTimers();
    try {
      const answers: ProviderAnswer[] = [
        { status: 502, data: '<html>' },
        { status: 200, data: '<html>' },
        { status: 500, data: {} },
        { status: 200, data: {} },
      ];
      TestBed.overrideProvider(ProviderHttp, { useValue: { post: async () => answers.shift() } });
      const outcome = TestBed.inject(ProviderOutcome).wait(
        'https://provider.example',
        new AbortController().signal,
      );
      await vi.advanceTimersByTimeAsync(60_000);
      expect([await outcome, answers]).toEqual(['', []]);
    } finally {
      vi.useRealTimers();
    }
  });
});
