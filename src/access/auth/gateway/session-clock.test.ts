import { SessionClock } from './session-clock';

afterEach(() => void vi.restoreAllMocks());

/** In seconds: what the phone's clock counts, what its stopwatch counts, and what the session must count. */
it.each([
  ['that is awake', 60, 60, 60],
  ['whose clock is set back', -3540, 60, 60],
  ['whose clock is set ahead', 3660, 60, 3660],
  ['that sleeps', 900, 0, 900],
])('counts at least the time that has passed on a phone %s', (_, day, stopwatch, passed) => {
  const clocks = [vi.spyOn(Date, 'now'), vi.spyOn(performance, 'now')] as const;
  const set = (...seconds: number[]) =>
    clocks.forEach((clock, at) => clock.mockReturnValue(seconds[at]! * 1000));
  set(1_800_000_000, 5);
  const clock = new SessionClock();
  set(1_800_000_000 + day, 5 + stopwatch);
  expect(clock.now()).toBe(passed * 1000);
  // Afterwards the phone's clock and its stopwatch count normally again.
  set(1_800_000_000 + day + 10, 5 + stopwatch + 10);
  expect(clock.now()).toBe((passed + 10) * 1000);
});
