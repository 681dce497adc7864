/*
 * Checks how ProviderOutcome turns a provider's HTTP answer into one string: empty for success,
 * the error's own code if it has one, and otherwise ERROR. Each row replaces the HTTP layer with a
 * stub that returns a fixed answer, so no network is used.
 */
import { TestBed } from '@angular/core/testing';
import { ProviderAnswer, ProviderHttp } from '../device/provider-http';
import { ProviderOutcome } from './provider-outcome';

const errore = { httpStatus: 400, codiceErrore: 'CREDENZIALE_ERRATA' };

describe('ProviderOutcome', () => {
  it.each<[string, ProviderAnswer, string]>([
    ['an answer without an error', { status: 200, data: {} }, ''],
    ['no more than a status', { status: 204, data: '' }, ''],
    ['an error', { status: 200, data: { errore } }, 'CREDENZIALE_ERRATA'],
    ['an error without a code', { status: 400, data: { errore: { codiceErrore: '' } } }, 'ERROR'],
    ['a server that has failed', { status: 500, data: {} }, 'ERROR'],
    ['a page in the place of an answer', { status: 200, data: '<html>' }, 'ERROR'],
  ])('understands %s', async (_, answer, outcome) => {
    // The override has to come before the first inject, which creates the test injector.
    TestBed.overrideProvider(ProviderHttp, { useValue: { post: async () => answer } });
    const outcomes = TestBed.inject(ProviderOutcome);
    expect(await outcomes.wait('https://provider.example', new AbortController().signal)).toBe(outcome);
  });
});
