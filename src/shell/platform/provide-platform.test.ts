import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@/device/provide-device';
import { NotifyService } from '@/kit/overlays/notify-service';
import { SplashscreenService } from '@/kit/overlays/splashscreen-service';
import { Platform } from '@/device/platform';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { LanguageService } from '@/core/texts/language-service';
import { providePlatform } from './provide-platform';

describe('providePlatform', () => {
  const exit = vi.fn(async () => undefined);
  const showAlertErrore = vi.fn<NotifyService['showAlertErrore']>();

  async function start(): Promise<void> {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        await provideDevice(),
        providePlatform(),
        { provide: SplashscreenService, useValue: { start: () => undefined } },
        { provide: LanguageService, useValue: { loadParts: async () => undefined } },
        { provide: GlobalServices, useValue: { credenziali: signal({}) } },
        { provide: NotifyService, useValue: { showAlertErrore } },
        {
          provide: Navigation,
          useValue: { currentState: signal('app.auth.login'), esisteGiaUnaNavigazioneInCorso: () => false },
        },
      ],
    });
    vi.spyOn(TestBed.inject(Platform), 'exit').mockImplementation(exit);
  }

  afterEach(() => {
    vi.restoreAllMocks();
    globalThis.kastrelDevice = undefined;
  });

  it('shows the notice again and again on a compromised phone', async () => {
    globalThis.kastrelDevice = { integrity: 'compromised' };
    // The notice is closed twice, and the third one stays open.
    showAlertErrore
      .mockResolvedValueOnce()
      .mockResolvedValueOnce()
      .mockReturnValue(new Promise(() => undefined));
    await start();
    await vi.waitFor(() => expect(showAlertErrore).toHaveBeenCalledTimes(3));
    expect(exit).toHaveBeenCalledTimes(2);
  });

  it('follows a link into the app, and shows no notice on a phone that is not compromised', async () => {
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    showAlertErrore.mockResolvedValue();
    await start();
    globalThis.kastrelDevice!.openLink!('a.b://kastrel-psd2-payments/default/authorization?action=login');
    expect(showAlertErrore).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(showAlertErrore).toHaveBeenCalledOnce());
    expect(exit).not.toHaveBeenCalled();
  });
});
