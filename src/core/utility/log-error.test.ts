import { HttpErrorResponse } from '@angular/common/http';
import { logError } from './log-error';

it('logs an exception, but no data of a failed request', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const exception = new TypeError('no list');
  const failure = new HttpErrorResponse({ url: 'https://bank.example/?pin=1', error: { iban: 'IT60' } });
  [exception, failure, failure.error, 'IT60'].forEach((error) => logError('No accounts', error));
  expect(log.mock.calls).toEqual([
    ['No accounts', exception],
    ['No accounts'],
    ['No accounts'],
    ['No accounts'],
  ]);
  log.mockRestore();
});
