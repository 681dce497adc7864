import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouteReuseStrategy, Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { RootContext } from '../root-context';
import { Navigation, stateParams } from './navigation';
import { FreshScreens, stateRoutes } from './state-routes';
import { STATES, StateDefinition, States, stateNamed } from './states';

const ORDER = stateNamed('logged.order');
const SLOW = stateNamed('logged.slow');

@Component({ template: '{{ given }}' })
class Order {
  protected readonly given = JSON.stringify(stateParams(ORDER));
}

@Component({ template: 'Other' })
class Other {}

describe('Navigation', () => {
  let navigation: Navigation;
  let screen: RouterTestingHarness;
  /** Lets the slow screen finish loading. */
  let arrive: () => void;

  const text = () => {
    screen.detectChanges();
    return screen.routeNativeElement?.textContent;
  };
  const isBlocked = () => document.body.classList.contains('disable-pointer-events');

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    const slowScreen = new Promise<typeof Other>((resolve) => (arrive = () => resolve(Other)));
    const states: Readonly<Record<string, StateDefinition>> = {
      'logged.order': { url: 'logged/order', load: async () => Order },
      'logged.other': { url: 'logged/other', load: async () => Other },
      'logged.slow': { url: 'logged/slow', load: () => slowScreen },
      'logged.broken': { url: 'logged/broken', load: () => Promise.reject(new Error('no network')) },
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'logged', children: stateRoutes(states as States, 'logged') }]),
        { provide: RouteReuseStrategy, useClass: FreshScreens },
        { provide: STATES, useValue: states },
      ],
    });
    navigation = TestBed.inject(Navigation);
    screen = await RouterTestingHarness.create();
    await navigation.navigateTo(stateNamed('logged.other'));
    vi.runAllTimers();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    ['logged.order', true],
    ['logged.other', false],
    ['logged.unknown', false],
    ['logged.broken', false],
  ])('to %s resolves with %s, and allows taps again', async (name, isShown) => {
    expect(await navigation.navigateTo(stateNamed(name))).toBe(isShown);
    expect(navigation.esisteGiaUnaNavigazioneInCorso()).toBe(false);
    vi.advanceTimersByTime(350);
    expect(isBlocked()).toBe(false);
  });

  it('ignores a second tap, and blocks taps until 350 ms after the new screen opens', async () => {
    const slow = navigation.navigateTo(SLOW);
    expect([await navigation.navigateTo(ORDER), isBlocked()]).toEqual([false, true]);
    arrive();
    expect(await slow).toBe(true);
    vi.advanceTimersByTime(349);
    expect(isBlocked()).toBe(true);
    vi.advanceTimersByTime(1);
    expect(isBlocked()).toBe(false);
  });

  it('skips a screen that was opened without its data when the customer goes back', async () => {
    await navigation.navigateTo(ORDER);
    arrive();
    await navigation.redirectTo(SLOW);
    const location = TestBed.inject(Location);
    location.back();
    expect(location.path()).toBe('/logged/other');
  });

  it('also counts a step in the browser history as pending until its screen has loaded', async () => {
    const step = TestBed.inject(Router).navigateByUrl('/logged/slow');
    await vi.waitFor(() => expect(navigation.esisteGiaUnaNavigazioneInCorso()).toBe(true));
    arrive();
    await step;
    expect(navigation.esisteGiaUnaNavigazioneInCorso()).toBe(false);
  });

  it('keeps taps blocked while one navigation replaces another', async () => {
    const dropped = navigation.navigateTo(ORDER);
    TestBed.inject(RootContext).accessTokenExpired.set(true);
    const slow = navigation.navigateTo(SLOW);
    expect(await dropped).toBe(false);
    vi.advanceTimersByTime(350);
    expect([navigation.esisteGiaUnaNavigazioneInCorso(), isBlocked()]).toEqual([true, true]);
    arrive();
    expect(await slow).toBe(true);
  });

  it('leaves no parameters with the router, which remembers its latest navigation after the logout', async () => {
    await navigation.navigateTo(ORDER, { iban: 'IT1' } as never);
    expect(text()).toContain('IT1');
    expect(TestBed.inject(Router).lastSuccessfulNavigation()!.extras.info).toEqual({ params: {} });
  });

  it('gives a screen its parameters, but one-time parameters only once', async () => {
    await navigation.navigateTo(ORDER, { tab: 1, repeat: 'an order' });
    expect(text()).toBe('{"tab":1,"repeat":"an order"}');
    expect(navigation.takeParams(ORDER)).toEqual({ tab: 1 });
    await navigation.openAnew(ORDER, { tab: 2 });
    expect(text()).toBe('{"tab":2}');
  });
});
