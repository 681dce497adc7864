/*
 * Runs applyPrelogin on maps of one parameter and compares the setting that comes out, above all
 * where the value is absent, of another type or unreadable and the default has to apply.
 */
import { applyPrelogin } from './prelogin-settings';

describe('applyPrelogin', () => {
  // Both tests replace console.warn; putting it back keeps the calls of one test out of the count
  // of the next.
  afterEach(() => vi.restoreAllMocks());

  it.each([
    [
      'funzioniSmartAttive',
      'PRELOGIN.FUNZIONI_SMART_ATTIVE',
      [
        [undefined, true],
        [null, true],
        [false, false],
      ],
    ],
    [
      'mostraPrelogin',
      'PRELOGIN.MOSTRAPRELOGIN',
      [
        [undefined, false],
        [true, true],
        ['true', true],
        ['false', false],
      ],
    ],
    [
      'mostraChatIFM',
      'HEADER.MOSTRA_ICONA_CHAT',
      [
        [undefined, false],
        [true, false],
        ['S', false],
        ['C', true],
      ],
    ],
    [
      'durataDisattivazionePulsantiDispo',
      'MOBILE.DURATA_DISATTIVAZIONE_PULSANTI_DISPO',
      [
        [undefined, 500],
        [0, 500],
        ['800', 800],
        ['presto', 500],
      ],
    ],
    [
      'secureCallSeparatore1',
      'NUMEROVERDE.FACILITA_TONI_DTMF.SEPARATORE1',
      [
        ['', ';'],
        [',', ','],
      ],
    ],
    [
      'menuPrelogin',
      'PRELOGIN.MENU',
      [
        [undefined, []],
        ['', []],
        ['[{"id":"menu.atm"}]', [{ id: 'menu.atm' }]],
        ['[{"id":', []],
        ['{}', []],
        ['null', []],
      ],
    ],
    [
      'abilitaChannel',
      'PRELOGIN.PUSH_NOTIFICATION.CHANNEL',
      [
        [undefined, null],
        ['{"android":{}}', { android: {} }],
        ['7', null],
      ],
    ],
  ] as const)('reads %s from %s', (name, key, cases) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    for (const [value, setting] of cases) {
      // One test runs several values of a parameter, so the value goes in as the message and a
      // failure tells which one it was.
      expect(applyPrelogin({ [key]: value })[name], String(value)).toEqual(setting);
    }
  });

  it('names a parameter that it cannot read, and keeps its value out of the log', () => {
    const log = vi.spyOn(console, 'warn').mockReturnValue();
    applyPrelogin({ 'PRELOGIN.FEED': '[{"key":"chiave-segreta"' });
    expect(log).toHaveBeenCalledTimes(1);
    expect(log.mock.calls.join()).toContain('PRELOGIN.FEED');
    // A JSON parser may quote its input in the error message, so logging the error itself could
    // already break this.
    expect(log.mock.calls.join()).not.toContain('segreta');
  });
});
