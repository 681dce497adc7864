import { unbuildQuestionario } from './questionario';

/** Creates rows from texts: "D1 Question", "R1 Answer" or "R1* Selected answer". Other texts give blank rows. */
const rows = (...lines: string[]) =>
  lines.map((line) => {
    const [, tipoElemento = '', number = 0, star, testo = ''] = /^([ABDR])(\d?)(\*?) (.*)$/.exec(line) ?? [];
    return {
      tipoElemento,
      numeroDomanda: Number(number),
      numeroRisposta: tipoElemento === 'R' ? 1 : 0,
      testo,
      seSelezionato: star ? 'S' : '',
    };
  });

it.each([
  [
    'shows the last question, too',
    ['D1 Età?', 'R1 Meno di 40', 'R1* Di più', 'D2 Studi?', 'R2* Laurea'],
    ['Età? Meno di 40, [Di più]', 'Studi? [Laurea]'],
  ],
  ['shows a repeated question once', ['D1 Età?', 'R1* 40', 'D1 Età, ancora?', 'R1 50'], ['Età? [40], 50']],
  ['skips blank rows', ['', 'D1 Età?', '', 'R1 40', '', ''], ['Età? 40']],
  ['skips an answer without a question', ['R1 40', 'D1 Età?'], ['Età? ']],
  ['shows no question if all rows are blank', ['', ''], []],
])('%s', (_, lines, expected) => {
  const { questions } = unbuildQuestionario({ righeQuestQM: rows(...lines) });
  const texts = questions.map(({ question, answers }) => {
    const shown = answers.map(({ testo, checked }) => (checked ? `[${testo}]` : testo));
    return `${question} ${shown.join(', ')}`;
  });
  expect(texts).toEqual(expected);
});

it('joins the lines of the title, and the lines of the introduction', () => {
  const righeQuestQM = rows('A Profilo ', 'A di rischio', 'B Leggi ', 'B bene.');
  expect(unbuildQuestionario({ tipoCompilazione: 'P', nomeQuestionario: 'QM7', righeQuestQM })).toEqual({
    name: 'P - QM7',
    titleInfo: 'Profilo di rischio',
    textInfo: 'Leggi bene.',
    questions: [],
  });
  expect(unbuildQuestionario({ nomeQuestionario: 'QM7' }).name).toBe('QM7');
});
