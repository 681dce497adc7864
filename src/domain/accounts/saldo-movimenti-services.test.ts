import { TestBed } from '@angular/core/testing';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { SaldoMovimentiServices } from './saldo-movimenti-services';

it('reads the "causali" of each kind of movement as texts, and leaves out kinds without a code', async () => {
  const groups = [
    { codiceGruppo: 'BCMTD', causali: [43, '48'] },
    { codiceGruppo: 'BONIA' },
    { causali: ['1'] },
  ];
  TestBed.configureTestingModule({
    providers: [{ provide: BaseApi, useValue: { doGet: async () => groups } }],
  });
  expect(await TestBed.inject(SaldoMovimentiServices).getGruppi()).toEqual([
    { codiceGruppo: 'BCMTD', causali: ['43', '48'] },
    { codiceGruppo: 'BONIA', causali: [] },
  ]);
});

it.each([
  ['getMovimentiParametri', 1],
  ['getMovimentiParametriCartaConto', 2],
] as const)(
  '%s sends %i request(s) if called before and after an order, and a new one after midnight',
  async (method, times) => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-06-30T21:59:00Z') });
    try {
      const doGet = vi.fn(async () => ({ rapporti: [] }));
      TestBed.configureTestingModule({ providers: [{ provide: BaseApi, useValue: { doGet } }] });
      const services = TestBed.inject(SaldoMovimentiServices);
      await services[method]();
      TestBed.inject(CacheService).resetCacheDispositive();
      await services[method]();
      expect(doGet).toHaveBeenCalledTimes(times);
      vi.setSystemTime(Date.parse('2026-06-30T22:01:00Z'));
      await services[method]();
      expect(doGet).toHaveBeenCalledTimes(times + 1);
    } finally {
      vi.useRealTimers();
    }
  },
);
