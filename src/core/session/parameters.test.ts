import { Parameter, bool, json, number, readParameters, text } from './parameters';

describe('readParameters', () => {
  const KEY = 'PRELOGIN.X';
  afterEach(() => vi.restoreAllMocks());

  it.each<[string, Parameter<unknown>, [unknown, unknown][]]>([
    [
      'a switch that is on by default',
      bool(KEY, true),
      [
        [undefined, true],
        [null, true],
        [false, false],
      ],
    ],
    [
      'a switch',
      bool(KEY),
      [
        [undefined, false],
        [true, true],
        ['true', true],
        ['false', false],
      ],
    ],
    [
      'a number',
      number(KEY, 500),
      [
        [undefined, 500],
        [0, 500],
        ['800', 800],
        ['presto', 500],
      ],
    ],
    [
      'a text',
      text(KEY, ';'),
      [
        ['', ';'],
        [',', ','],
      ],
    ],
    [
      'a list',
      json(KEY, [] as object[]),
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
      'a record',
      json<object | null>(KEY, null),
      [
        [undefined, null],
        ['{"android":{}}', { android: {} }],
        ['7', null],
      ],
    ],
  ])('reads %s', (_, parameter, cases) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    for (const [value, setting] of cases) {
      expect(readParameters({ parameter }, { [KEY]: value }).parameter, String(value)).toEqual(setting);
    }
  });

  it('logs the name of a parameter that it cannot read, but not its value', () => {
    const log = vi.spyOn(console, 'warn').mockReturnValue();
    readParameters({ feeds: json(KEY, []) }, { [KEY]: '[{"key":"chiave-segreta"' });
    expect(log).toHaveBeenCalledTimes(1);
    expect(log.mock.calls.join()).toContain(KEY);
    expect(log.mock.calls.join()).not.toContain('segreta');
  });
});
