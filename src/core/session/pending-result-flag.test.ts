import { TestBed } from '@angular/core/testing';
import { RootContext } from '../root-context';
import { PendingResultFlag } from './pending-result-flag';

describe('PendingResultFlag', () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  let mark: PendingResultFlag;

  const turn = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const standsAfter = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    return mark.stands();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    turn('visible');
    mark = TestBed.inject(PendingResultFlag);
    TestBed.inject(RootContext).loggedIn.set(true);
  });
  afterEach(() => void vi.useRealTimers());

  it('is removed once the customer has seen the results of all operations', async () => {
    let end!: () => void;
    const first = mark.during(() => new Promise<void>((resolve) => (end = resolve)));
    await mark.during(async () => undefined);
    expect([mark.isSending(), await standsAfter(5000)]).toEqual([true, true]);
    turn('hidden');
    end();
    await first;
    expect([mark.isSending(), await standsAfter(5000)]).toEqual([false, true]);
    turn('visible');
    expect(await standsAfter(900)).toBe(true);
    await mark.during(async () => undefined);
    expect(await standsAfter(900)).toBe(true);
    expect(await standsAfter(100)).toBe(false);
  });

  it('stays if the session ends before the customer has seen the result', async () => {
    await mark.during(async () => undefined);
    TestBed.inject(RootContext).loggedIn.set(false);
    expect(await standsAfter(5000)).toBe(true);
  });
});
