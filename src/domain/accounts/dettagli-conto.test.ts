import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Share, ShareResult } from '@/device/share';
import { APP_CONSTS } from '@/core/app-consts';
import { STATES } from '@/core/navigation/states';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { DettagliConto } from './dettagli-conto';

const IBAN = 'IT00X1111122222333333333333';

describe('dettagli-conto', () => {
  const share = { available: true, share: vi.fn<() => Promise<ShareResult>>() };

  async function open(iban?: string, more?: object) {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        {
          provide: ModalRef,
          useValue: { parameters: { intestazione: 'Livia', iban, texts: 'mandatisdd', ...more } },
        },
        { provide: Share, useValue: share },
        { provide: StampaServices, useValue: {} },
        { provide: APP_CONSTS, useValue: { ENV: {} } },
        { provide: STATES, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(DettagliConto);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  const tap = (page: HTMLElement, name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent?.includes(name))?.click();

  it('shows the check letter, bank code and branch code of the IBAN', async () => {
    const values = [...(await open(IBAN)).querySelectorAll('display-field span')].map((value) =>
      value.textContent?.trim(),
    );
    expect(values).toEqual(['Livia', 'IT00 X111 1122 2223 3333 3333 333', 'X', '11111', '22222']);
  });

  it.each([true, false])('shares the IBAN only if the device can share (%s)', async (available) => {
    share.available = available;
    share.share.mockReset().mockResolvedValue('shared');
    tap(await open(IBAN), 'condividiIban');
    expect(share.share.mock.calls).toEqual(available ? [[{ text: `Nome: Livia, IBAN: ${IBAN}` }]] : []);
  });

  it('shares the code of an account without an IBAN', async () => {
    share.available = true;
    share.share.mockReset().mockResolvedValue('shared');
    tap(await open(undefined, { codiceRapportoFormatoBanca: '0160034402' }), 'condividiConto');
    expect(share.share.mock.calls).toEqual([[{ text: 'Nome: Livia, Codice rapporto: 0160034402' }]]);
  });
});
