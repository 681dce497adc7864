/**
 * `tipoElemento` is "A" for a line of the title, "B" for one of the introduction, "D" for a question and "R" for an
 * answer.
 */
interface Riga {
  readonly tipoElemento?: string | null;
  readonly numeroDomanda?: number;
  readonly numeroRisposta?: number;
  readonly testo?: string | null;
  /** "S" if the customer selected the answer. */
  readonly seSelezionato?: string | null;
}

/** A questionnaire as the bank stores it. Unused rows are blank. */
export interface QuestionarioMifid {
  readonly tipoCompilazione?: string | null;
  readonly nomeQuestionario?: string | null;
  readonly righeQuestQM?: readonly Riga[] | null;
}

interface Answer {
  readonly num: number | '';
  readonly testo: string;
  readonly checked: boolean;
}

export interface Questionario {
  readonly name: string;
  readonly titleInfo: string;
  readonly textInfo: string;
  readonly questions: readonly { readonly question: string; readonly answers: readonly Answer[] }[];
}

export function unbuildQuestionario(data: QuestionarioMifid): Questionario {
  const rows = Array.isArray(data.righeQuestQM) ? (data.righeQuestQM as readonly Riga[]) : [];
  const textOf = (kind: string) =>
    rows.map(({ tipoElemento, testo }) => (tipoElemento === kind ? (testo ?? '') : '')).join('');
  const questions: { number?: number; question: string; answers: Answer[] }[] = [];
  for (const { tipoElemento, numeroDomanda, numeroRisposta, testo, seSelezionato } of rows) {
    const current = questions.at(-1);
    if (tipoElemento === 'D' && (!current || current.number !== numeroDomanda)) {
      questions.push({ number: numeroDomanda, question: testo ?? '', answers: [] });
    } else if (tipoElemento === 'R') {
      current?.answers.push({
        num: numeroRisposta || '',
        testo: testo ?? '',
        checked: seSelezionato === 'S',
      });
    }
  }
  return {
    name: [data.tipoCompilazione && `${data.tipoCompilazione} - `, data.nomeQuestionario]
      .filter(Boolean)
      .join(''),
    titleInfo: textOf('A'),
    textInfo: textOf('B'),
    questions: questions.map(({ question, answers }) => ({ question, answers })),
  };
}
