import { TranslateService } from '@ngx-translate/core';
import { translate } from '@/core/utility/utility';

interface Contents {
  readonly slides: number;
  /** The first slide is a greeting. */
  readonly greets?: true;
  readonly bubble: boolean;
}

/** The app's tutorials. Their words, and the bank's pictures, are among the texts. */
export const TUTORIALS = {
  home_mobile: { slides: 10, greets: true, bubble: true },
  home_mobile_dashboard: { slides: 6, bubble: true },
  home_mobile_operazionifrequenti: { slides: 0, bubble: true },
  home_mobile_applicazioni: { slides: 6, bubble: true },
  home_mobile_mdr: { slides: 3, bubble: true },
  tutorial_calendario_mobile: { slides: 6, bubble: true },
  tutorial_bonifico_mobile: { slides: 5, bubble: true },
  gestione_salvadanaio_mobile: { slides: 0, bubble: true },
  profilo_account_mobile: { slides: 7, bubble: true },
  profilo_notifiche_mobile: { slides: 0, bubble: false },
  profilo_regole_mobile: { slides: 0, bubble: false },
} as const satisfies Readonly<Record<string, Contents>>;

export type TutorialCode = keyof typeof TUTORIALS;

export interface TutorialSlide {
  /** Number and title of the slide; empty for a greeting. */
  readonly heading: string;
  readonly text: string;
  /** Address of the picture; empty if the bank has none. */
  readonly picture: string;
}

export function slidesOf(code: TutorialCode, texts: TranslateService): readonly TutorialSlide[] {
  return Array.from({ length: TUTORIALS[code].slides }, (_, index) => {
    const slide = `lista_tutorial_traduzioni.${code}.lista_slide.slide_${`${index + 1}`.padStart(2, '0')}`;
    const text = (name: string, asWritten = false) => translate(texts, `${slide}.${name}`, '', { asWritten });
    return {
      heading: [text('elenco.ordine'), text('elenco.titolo')].filter(Boolean).join('. '),
      text: text('elenco.testo', true),
      picture: text('immagine', true),
    };
  });
}

/** The texts of a bubble, two at most; undefined if the tutorial has no bubble. */
export function bubbleOf(code: TutorialCode, texts: TranslateService): readonly string[] | undefined {
  const text = (name: string) =>
    translate(texts, `lista_bubble_traduzioni.${code}.${name}`, '', { asWritten: true });
  return TUTORIALS[code].bubble ? [text('testo_01'), text('testo_02')].filter(Boolean) : undefined;
}
