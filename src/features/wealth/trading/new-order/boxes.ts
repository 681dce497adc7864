import { FormControl, FormGroup } from '@angular/forms';
import { toBooleanSafe } from '@/core/utility/utility';

type Flag = string | boolean | null;

/** A checkbox that the customer may have to tick before they approve an order. */
interface Box {
  /** Name of the field in the form and in the request. */
  readonly name: keyof ReturnType<typeof boxesForm>['controls'];
  /** Text key of the label. With `code`, it is the name of the group that has a text for each code of the bank. */
  readonly text: string;
  readonly code?: 'codiceAdeguatoAppropriato' | 'codiceConflittoInteressi';
  readonly asked: keyof BoxFlags;
  /** Document that the customer confirms to have read. */
  readonly paper?: 'schedaTitolo' | 'pdfKiid' | 'costiMifid2' | 'patti_chiari';
  /** Flag that lets the customer open the document even if they needn't confirm it. */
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

/** The boxes to tick, in the order in which they are shown. */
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

/** The fields have the names that the bank expects. */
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
