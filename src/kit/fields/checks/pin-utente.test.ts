import { Component } from '@angular/core';
import { show } from '../field/field-testing';
import { PinUtente } from './pin-utente';

@Component({ imports: [PinUtente], template: '<input type="password" pinUtente="1500" />' })
class Host {}

describe('pinUtente', () => {
  afterEach(() => vi.useRealTimers());

  it('masks a character after the delay, unless it has been deleted', async () => {
    const page = await show(Host);
    const box = page.find<HTMLInputElement>('input');
    vi.useFakeTimers();
    const type = (text: string) => {
      box.value = text;
      box.dispatchEvent(new Event('input'));
    };
    type('');
    expect(box.type).toBe('text');
    type('7');
    vi.advanceTimersByTime(1400);
    expect(box.type).toBe('text');
    vi.advanceTimersByTime(100);
    expect(box.type).toBe('password');
    type('');
    vi.advanceTimersByTime(1500);
    expect(box.type).toBe('text');
  });
});
