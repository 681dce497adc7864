import { computeEndDate, computeStartDate, isWorkingDay } from './business-days';
import { Day } from '@/core/formats/dates';

const HOLIDAYS: readonly Day[] = ['2026-12-25'];

it('counts neither weekends nor holidays as working days', () => {
  const days = ['2026-12-24', '2026-12-25', '2026-12-26', '2026-12-27', '2026-12-28'] as const;
  expect(days.filter((day) => isWorkingDay(day, HOLIDAYS))).toEqual(['2026-12-24', '2026-12-28']);
});

describe('a range of business days', () => {
  beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
  afterEach(() => void vi.useRealTimers());

  it.each<[string, Day]>([
    ['2026-12-24T15:00Z', '2026-12-24'],
    ['2026-12-24T15:01Z', '2026-12-28'],
    ['2026-12-23T23:30Z', '2026-12-24'],
  ])('requested at %s, with the cut-off at 16:00 in Italy, starts on %s', (now, start) => {
    vi.setSystemTime(now);
    expect(computeStartDate(HOLIDAYS, ['16', '2'])).toBe(start);
  });

  it('ends the given number of business days after its start', () => {
    expect(computeEndDate('2026-12-24', HOLIDAYS, ['16', '2'])).toBe('2026-12-29');
    expect(computeEndDate('2026-12-26', HOLIDAYS, ['16', '0'])).toBe('2026-12-26');
  });
});
