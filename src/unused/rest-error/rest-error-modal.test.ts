/*
 * Drives `RestErrorModal` with a fake modal service whose promise the test settles itself, so the
 * notice stays open as long as a step needs.
 */
import { TestBed } from '@angular/core/testing';
import { Navigation } from '@/core/navigation/navigation';
import { ModalService } from '@/kit/overlays/modal-service';
import { RestErrorModal } from './rest-error-modal';

it('RestErrorModal opens once at a time, keeps its settings and opens the next screen when closed', async () => {
  let close!: (result?: null) => void;
  const show = vi.fn(
    (_component: unknown, _description?: string) => new Promise((resolve) => (close = resolve)),
  );
  const navigateTo = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalService, useValue: { show } },
      { provide: Navigation, useValue: { navigateTo } },
    ],
  });
  const modal = TestBed.inject(RestErrorModal);
  // Asks for a second notice while the first is open, then closes the first. Returns the
  // description last shown, which must never be `second`.
  const shown = async (settings?: Parameters<typeof modal.showModal>[0], result?: null) => {
    const done = modal.showModal(settings);
    await modal.showModal({ customErrorDescription: 'second' });
    close(result);
    await done;
    return show.mock.lastCall?.[1];
  };

  expect(await shown()).toBeUndefined();
  expect(navigateTo).toHaveBeenLastCalledWith('logged.home');
  expect(await shown({ customErrorDescription: 'token', returnTo: 'logged.trading-stocks' })).toBe('token');
  expect(navigateTo).toHaveBeenLastCalledWith('logged.trading-stocks');
  // Without settings the earlier ones apply, and closing with null opens no screen, so the count
  // below stays at 2.
  expect(await shown(undefined, null)).toBe('token');
  expect(navigateTo).toHaveBeenCalledTimes(2);
  const hideCallback = vi.fn();
  expect(await shown({ hideCallback })).toBeUndefined();
  // Eight requests gave four notices, as every second one was ignored.
  expect([hideCallback.mock.calls.length, navigateTo.mock.calls.length, show.mock.calls.length]).toEqual([
    1, 2, 4,
  ]);
});
