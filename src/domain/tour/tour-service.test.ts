import { TestBed } from '@angular/core/testing';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { ModalService } from '@/kit/overlays/modal-service';
import { SplashscreenService } from '@/kit/overlays/splashscreen-service';
import { TourService } from './tour-service';

describe('TourService', () => {
  const stored = new Map<string, unknown>();
  const navigateTo = vi.fn();
  const show = vi.fn();

  function start(slides = [{}], mostraPrelogin = false): TourService {
    vi.clearAllMocks();
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: BankParameters, useValue: { prelogin: () => ({ 'PRELOGIN.TOUR': slides }) } },
        { provide: GlobalServices, useValue: { prelogin: () => ({ mostraPrelogin }) } },
        { provide: Navigation, useValue: { navigateTo } },
        { provide: ModalService, useValue: { show } },
        { provide: SplashscreenService, useValue: { over: Promise.resolve() } },
        {
          provide: StorageService,
          useValue: {
            getItem: async (key: string) => stored.get(key) ?? null,
            setItem: async (key: string, value: unknown) => void stored.set(key, value),
          },
        },
      ],
    });
    return TestBed.inject(TourService);
  }

  it('opens by itself only once, even if the customer closes it early', async () => {
    await start([]).firstTour();
    expect(show).not.toHaveBeenCalled();
    show.mockResolvedValue(null);
    await start().firstTour();
    expect(show).toHaveBeenCalledOnce();
    expect(navigateTo).not.toHaveBeenCalled();
    await start().firstTour();
    expect(show).not.toHaveBeenCalled();
  });

  it.each([
    [false, false, 'app.auth.login'],
    [false, true, 'app.auth.prelogin'],
    [true, true, 'logged.home'],
  ])(
    'opens the next screen at the end of the tour (logged in: %s, start page: %s): %s',
    async (loggedIn, mostraPrelogin, state) => {
      const tour = start([{}], mostraPrelogin);
      TestBed.inject(RootContext).loggedIn.set(loggedIn);
      show.mockResolvedValue(true);
      await tour.tour();
      expect(navigateTo).toHaveBeenCalledExactlyOnceWith(state);
    },
  );
});
