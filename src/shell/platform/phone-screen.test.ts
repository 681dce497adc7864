import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Keyboard } from '@/device/keyboard';
import { Orientation } from '@/device/orientation';
import { Platform } from '@/device/platform';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { PhoneScreen } from './phone-screen';

describe('PhoneScreen', () => {
  const currentState = signal<string | undefined>(undefined);
  const prelogin = signal({ enableLandscapePage: false });
  const locks: string[] = [];
  const hide = vi.fn();
  let resume: () => void;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: Platform,
          useValue: { kind: 'ios', onResume: (handler: () => void) => (resume = handler) },
        },
        { provide: Keyboard, useValue: { showAccessoryBar: async () => undefined, hide } },
        {
          provide: Orientation,
          useValue: { lockPortrait: () => locks.push('portrait'), unlock: () => locks.push('free') },
        },
        { provide: Navigation, useValue: { currentState } },
        { provide: GlobalServices, useValue: { prelogin } },
        { provide: STATES, useValue: { chart: { screenRotation: true }, list: {} } },
      ],
    });
    TestBed.inject(PhoneScreen);
  });

  it('allows landscape only on screens made for it, and only if the bank does', () => {
    const last = () => (TestBed.tick(), locks.at(-1));
    expect(last()).toBe('portrait');
    currentState.set('chart');
    expect(last()).toBe('portrait');
    prelogin.set({ enableLandscapePage: true });
    expect(last()).toBe('free');
    currentState.set('list');
    expect(last()).toBe('portrait');
  });

  it.each([
    [0, 'portrait'],
    [90, 'landscape'],
    [-90, 'landscape'],
    [180, 'landscape'],
  ])('reports an angle of %i as %s', (angle, orientation) => {
    const heard = vi.fn();
    TestBed.inject(RootContext).on('app:orientationchange', heard);
    vi.stubGlobal('orientation', angle);
    dispatchEvent(new Event('orientationchange'));
    expect(heard).toHaveBeenCalledWith({ orientation });
    vi.unstubAllGlobals();
  });

  it.each([
    [17, 16],
    [34, 32],
    [53, 32],
    [14, 16],
    [20.4, 19.2],
  ])("turns the iPhone's font size of %i px into %i px", (chosen, size) => {
    const computed = vi.spyOn(globalThis, 'getComputedStyle');
    computed.mockReturnValue({ fontSize: `${chosen}px` } as CSSStyleDeclaration);
    resume();
    expect(parseFloat(document.documentElement.style.fontSize)).toBeCloseTo(size);
    computed.mockRestore();
    document.documentElement.style.fontSize = '';
  });

  it.each([
    ['nothing', '<p>', true],
    ['the heading of a new screen', '<h1 tabindex="-1">', true],
    ['a field', '<input>', false],
  ])('closes the keyboard unless a field has the focus (focus on: %s)', (_, html, closed) => {
    hide.mockClear();
    document.body.innerHTML = html;
    (document.body.firstElementChild as HTMLElement).focus();
    dispatchEvent(new Event('keyboardWillShow'));
    expect(hide.mock.calls.length > 0).toBe(closed);
    document.body.innerHTML = '';
  });

  it('puts the caret behind the text of a field when the keyboard has opened', () => {
    const field = document.body.appendChild(document.createElement('input'));
    field.value = 'Rossi';
    field.setSelectionRange(0, 0);
    field.focus();
    dispatchEvent(new Event('keyboardDidShow'));
    expect([field.selectionStart, field.selectionEnd]).toEqual([5, 5]);
    field.remove();
  });
});
