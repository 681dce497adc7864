import { TestBed } from '@angular/core/testing';
import { APP_CONSTS, CourtesyPage } from '@/core/app-consts';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { PaginaDiCortesia } from './pagina-di-cortesia';

describe('PaginaDiCortesia', () => {
  const closeModal = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers();
    closeModal.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  it.each<[CourtesyPage, number, number]>([
    [{ durataTimer: 60, pulsanteRefreshTime: 30 }, 31, 60],
    [{ durataTimer: 0, pulsanteRefreshAbilitato: false, testoItaliano: '' }, 6, 10],
    [{ durataTimer: -1 }, 0, Infinity],
  ])('with %j offers a retry after %i s and retries by itself after %d s', async (settings, offer, end) => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: APP_CONSTS,
          useValue: { ENV: { ABI: '07731', paginaDiCortesiaConfigurazione: settings } },
        },
        { provide: ModalRef, useValue: { closeModal } },
      ],
    });
    const page = TestBed.createComponent(PaginaDiCortesia);
    const element: HTMLElement = page.nativeElement;
    let offered = Infinity;
    let closed = Infinity;
    for (let second = 0; second <= 70; second++) {
      page.detectChanges();
      if (element.querySelector('ion-button')) offered = Math.min(offered, second);
      if (closeModal.mock.calls.length) closed = Math.min(closed, second);
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect([offered, closed]).toEqual([offer, end]);
    expect(closeModal.mock.calls.length).toBeLessThan(2);
    expect(element.querySelector('[lang=it]')!.textContent).toContain('Sito in manutenzione');
  });
});
