import { FormControl, FormGroup } from '@angular/forms';
import { toBooleanSafe } from '@/core/utility/utility';

type Flag = string | boolean | null;

/** What the customer must have read or heard of before he approves an order. */
interface Box {
  /** The field that tells the bank. */
  readonly name: keyof ReturnType<typeof boxesForm>['controls'];
  /** What he ticks: a text key, or where the texts of the bank's codes stand. */
  readonly text: string;
  readonly code?: 'codiceAdeguatoAppropriato' | 'codiceConflittoInteressi';
  readonly asked: keyof BoxFlags;
  /** What there is to read about it. */
  readonly paper?: 'schedaTitolo' | 'pdfKiid' | 'costiMifid2' | 'patti_chiari';
  /** The customer may read it even when he need not. */
  readonly readable?: keyof BoxFlags;
}

export interface BoxFlags {
  readonly richiestaAdeguatoAppropriato?: Flag;
  readonly codiceAdeguatoAppropriato?: string | null;
  readonly richiestaConflittoInteressi?: Flag;
  readonly codiceConflittoInteressi?: string | null;
  readonly visualizzaSchedaTitolo?: Flag;
  readonly richiestaSchedaTitolo?: Flag;
  readonly visualizzaPdfKiid?: Flag;
  readonly richiestaPdfKiid?: Flag;
  readonly visualizzaCostiMifid2?: Flag;
  readonly richiestaCostiMifid2?: Flag;
  readonly richiestaPattiChiari?: Flag;
  readonly richiestaInformativaPG?: Flag;
}

/** In the order in which they show. */
export const BOXES: readonly Box[] = [
  {
    name: 'confermaAdeguatoAppropriato',
    text: 'appropriato',
    code: 'codiceAdeguatoAppropriato',
    asked: 'richiestaAdeguatoAppropriato',
  },
  {
    name: 'confermaConflittoInteressi',
    text: 'conflittoInteressi',
    code: 'codiceConflittoInteressi',
    asked: 'richiestaConflittoInteressi',
  },
  {
    name: 'presaVisioneSchedaTitolo',
    text: 'trading.presaVisioneSchedaTitolo',
    asked: 'richiestaSchedaTitolo',
    paper: 'schedaTitolo',
    readable: 'visualizzaSchedaTitolo',
  },
  {
    name: 'presaVisionePdfKiid',
    text: 'trading.presaVisionePdfKiid',
    asked: 'richiestaPdfKiid',
    paper: 'pdfKiid',
    readable: 'visualizzaPdfKiid',
  },
  {
    name: 'presaVisioneCostiMifid2',
    text: 'trading.presaVisioneCostiMifid2',
    asked: 'richiestaCostiMifid2',
    paper: 'costiMifid2',
    readable: 'visualizzaCostiMifid2',
  },
  {
    name: 'confermaPattiChiari',
    text: 'trading.patti_chiari',
    asked: 'richiestaPattiChiari',
    paper: 'patti_chiari',
  },
];

const box = () => new FormControl<true | null>(null);

/** As the bank takes them. */
export const boxesForm = () =>
  new FormGroup({
    confermaAdeguatoAppropriato: box(),
    confermaConflittoInteressi: box(),
    confermaPattiChiari: box(),
    presaVisioneSchedaTitolo: box(),
    presaVisionePdfKiid: box(),
    presaVisioneCostiMifid2: box(),
  });

export const confirmationOf = (boxes: ReturnType<typeof boxesForm>): object =>
  Object.fromEntries(Object.entries(boxes.getRawValue()).map(([name, ticked]) => [name, `${!!ticked}`]));

export const isOn = (flags: BoxFlags, flag: keyof BoxFlags | undefined): boolean =>
  !!flag && toBooleanSafe(flags[flag]);
