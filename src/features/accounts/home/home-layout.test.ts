import { ownSections, shownSections } from './home-sections';
import { HOME_PRELOGIN, homeSettings } from './home-settings';
import { readParameters } from '@/core/session/parameters';

const KEY = 'POSTLOGIN.PERSONALIZZAZIONE_HOMEPAGE';
const entry = (id: string, ordine: number, visibile = true) => ({ id, ordine, visibile });

/** The ids of the sections that the home shows. */
function shown(personalizzazione: unknown, screens: readonly string[] = []): readonly string[] {
  const sections = shownSections(ownSections, homeSettings({ [KEY]: personalizzazione }), (name) =>
    screens.includes(name),
  );
  return sections.map((section) => Object.keys(ownSections).find((id) => ownSections[id] === section)!);
}

const STANDARD = [
  'saldo',
  'andamentoSaldo',
  'operazioniFrequenti',
  'operazioniOneclick',
  'leMieApplicazioni',
];

it.each<[string, unknown, readonly string[]]>([
  ['no layout', undefined, STANDARD],
  ['an empty layout', '', STANDARD],
  ['a layout with invalid JSON', '{"elementi": [', STANDARD],
  ['a layout without sections', '{"nlp":{"visibile":true}}', STANDARD],
  [
    'its own order',
    JSON.stringify({
      elementi: [entry('operazioniFrequenti', 2), entry('andamentoSaldo', 1), entry('saldo', 1)],
    }),
    ['andamentoSaldo', 'saldo', 'operazioniFrequenti'],
  ],
  [
    'hidden, unknown and invalid sections',
    { elementi: [entry('saldo', 0), entry('andamentoSaldo', 1, false), entry('quiz', 2), null] },
    ['saldo'],
  ],
])('the home page shows the right sections if the bank sets %s', (_, personalizzazione, expected) => {
  expect(shown(personalizzazione)).toEqual(expected);
});

it('shows the icons if the app has one of their screens', () => {
  expect(shown(undefined, ['logged.messaggi'])).toEqual([...STANDARD, 'icone']);
});

it('shows the chart before the movements unless the bank sets another order', () => {
  const pages = (list?: unknown) =>
    homeSettings({ [KEY]: { sottomenuAndamentoSaldo: list } }).sottomenuAndamentoSaldo;
  expect(pages()).toEqual(['grafico', 'movimenti']);
  expect(pages([entry('grafico', 5), entry('movimenti', 1)])).toEqual(['movimenti', 'grafico']);
});

it('shows the search unless the bank hides it', () => {
  const visible = (nlp?: object) => homeSettings({ [KEY]: { nlp } }).nlpVisibile;
  expect([visible(), visible({ visibile: false })]).toEqual([true, false]);
});

it.each([
  [undefined, false],
  [true, false],
  ['S', false],
  ['C', true],
])('with the chat parameter %s, shows the chat: %s', (value, isShown) => {
  const { mostraChatIFM } = readParameters(HOME_PRELOGIN, { 'HEADER.MOSTRA_ICONA_CHAT': value });
  expect(mostraChatIFM).toBe(isShown);
});
