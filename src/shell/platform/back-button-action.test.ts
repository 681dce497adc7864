import { Location } from '@angular/common';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@/device/platform';
import { Navigation } from '@/core/navigation/navigation';
import { NotifyService } from '@/kit/overlays/notify-service';
import { RootContext } from '@/core/root-context';
import { BackButtonAction } from './back-button-action';

describe('BackButtonAction', () => {
  const done: string[] = [];

  function press(state: string, answer = false, scanner = false): Promise<void> {
    done.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: Navigation, useValue: { currentState: signal(state) } },
        { provide: Location, useValue: { back: () => done.push('back') } },
        { provide: Platform, useValue: { exit: async () => done.push('exit') } },
        { provide: NotifyService, useValue: { ask: async () => (done.push('ask'), answer) } },
      ],
    });
    const rootContext = TestBed.inject(RootContext);
    rootContext.on('auth:user-logged-out', () => done.push('log out'));
    rootContext.barcodeScannerActive.set(scanner);
    return TestBed.inject(BackButtonAction).run();
  }

  it.each([
    ['logged.home', true, ['ask', 'log out', 'exit']],
    ['logged.home', false, ['ask']],
    ['app.auth.login', false, ['log out', 'exit']],
    ['app.auth.prelogin', false, ['log out', 'exit']],
    ['logged.saldomovimenti', false, ['back']],
  ])('on %s (confirmed: %s) does: %s', async (state, answer, expected) => {
    await press(state, answer);
    expect(done).toEqual(expected);
  });

  it('only closes an open barcode scanner, and acts as usual at the next press', async () => {
    await press('app.auth.login', false, true);
    expect(done).toEqual([]);
    await TestBed.inject(BackButtonAction).run();
    expect(done).toEqual(['log out', 'exit']);
  });
});
