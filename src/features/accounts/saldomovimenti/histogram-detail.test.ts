import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { HistogramDetail } from './histogram-detail';

it("shows amounts in the account's currency, and closes when the phone is turned upright", async () => {
  const bar = {
    label: '21/12',
    net: -5,
    entrate: 0,
    uscite: -5,
    movimenti: [{ descrizione: 'Bar', totale: -5 }],
  };
  const modal = { parameters: { bar, currency: 'USD' }, closeModal: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ModalRef, useValue: modal },
      { provide: GlobalServices, useValue: { mostraSaldo: () => true } },
    ],
  });
  const fixture = TestBed.createComponent(HistogramDetail);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.match(/\d,\d\d\s./g)).toEqual([
    '0,00\u00a0$',
    '5,00\u00a0$',
    '5,00\u00a0$',
  ]);

  TestBed.inject(RootContext).emit('app:orientationchange', { orientation: 'portrait' });
  expect(modal.closeModal).toHaveBeenCalled();
});
