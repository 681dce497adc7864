import { signal } from '@angular/core';
import { latest } from './latest';

describe('latest', () => {
  it('ignores a late response, or the failure, of an earlier choice', async () => {
    const shown = signal('');
    const answer: Record<string, (outcome: string | Error) => void> = {};
    const read = (choice: string) =>
      new Promise<string>((resolve, reject) => {
        answer[choice] = (outcome) => (typeof outcome === 'string' ? resolve(outcome) : reject(outcome));
      });
    const choose = latest(read, shown);

    const former = [choose('slow'), choose('failing')];
    const last = choose('last');
    answer['last']!('last');
    answer['slow']!('slow');
    answer['failing']!(new Error('failing'));
    await Promise.all([...former, last]);
    expect(shown()).toBe('last');

    const failed = choose('one more');
    answer['one more']!(new Error('no answer'));
    await expect(failed).rejects.toThrow('no answer');
    expect(shown()).toBe('last');
  });
});
