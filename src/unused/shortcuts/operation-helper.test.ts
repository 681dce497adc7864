/*
 * Runs `execOperation` with a fake navigation and checks the screen, the replaced function code
 * and the renamed fields.
 */
import { TestBed } from '@angular/core/testing';
import { Navigation } from '@/core/navigation/navigation';
import { OperationHelper } from './operation-helper';

/**
 * No mapping has `beneficiario`, so it must be missing from each expected payload.
 */
const DATA = { note: 'Affitto', importo: 500, data: '2027-01-05', beneficiario: 'Ada Neri' };

describe('OperationHelper', () => {
  const navigateTo = vi.fn();
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const open = (code: string) => {
    // Denies a single screen, to test a code that is known but can't be opened.
    const navigation = { has: (state: string) => state !== 'logged.bolloaci', navigateTo };
    TestBed.configureTestingModule({ providers: [{ provide: Navigation, useValue: navigation }] });
    TestBed.inject(OperationHelper).execOperation(code, DATA);
  };

  // Forgets the calls of earlier cases, which the shared mocks would otherwise still count.
  beforeEach(() => vi.clearAllMocks());

  it.each([
    [
      'BONIFICOGIRO',
      'logged.transfer.sepa',
      'BONIFICOSEPA',
      { causale: 'Affitto', importo: 500, dataEsecuzione: '2027-01-05' },
    ],
    [
      'BOLLETTINOBANCARIO',
      'logged.bollettinibancari',
      'BOLLETTINOBANCARIO',
      { importo: 500, dataEsecuzione: '2027-01-05' },
    ],
    ['MAV', 'logged.mav', 'PAGMAV', { importo: 500, dataScadenza: '2027-01-05' }],
    ['F24', 'logged.f24-new', 'F24SEMPLIFICATO', {}],
  ])('opens for %s the screen %s, and prefills its form', (code, state, codiceFunzione, payload) => {
    open(code);
    expect(navigateTo.mock.calls).toEqual([[state, { parseSearchResults: { codiceFunzione, payload } }]]);
  });

  // The first two codes aren't in `OPERATION_KEYS`. `PAGACI` is, so it gets as far as the check of
  // its screen.
  it.each(['POSIZIONETITOLI', 'UNKNOWN', 'PAGACI'])('opens nothing for %s, which has no screen', (code) => {
    open(code);
    expect(navigateTo).not.toHaveBeenCalled();
    expect(warn).toHaveBeenCalledOnce();
  });
});
