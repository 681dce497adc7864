/*
 * Gives okState promises that have already settled, two answers and two failed HTTP calls, and
 * checks both which way it settles and with what value.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { okState } from './ok-state';

describe('okState', () => {
  const refused = { codiceErrore: 'A_PASSWORD_ERRATA' };

  it.each([
    ['done', () => Promise.resolve({ stato: 'OK' }), { resolved: { stato: 'OK' } }],
    ['still waiting', () => Promise.resolve({ stato: 'ATTENDERE' }), { rejected: { stato: 'ATTENDERE' } }],
    [
      'refused',
      () => Promise.reject(new HttpErrorResponse({ status: 400, error: refused })),
      { rejected: refused },
    ],
    [
      'no network',
      () => Promise.reject(new HttpErrorResponse({ status: 0 })),
      { rejected: 'ERRORE_CONNESSIONE' },
    ],
  ])('%s', async (_, call, outcome) => {
    // Each handler wraps its value under its own name, so resolving with the ATTENDERE answer
    // would not pass for rejecting with it.
    expect(
      await okState<{ stato: string }>(call()).then(
        (resolved) => ({ resolved }),
        (rejected: unknown) => ({ rejected }),
      ),
    ).toEqual(outcome);
  });
});
