import { Day, ServerDate, toDay, toServerDate, today } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import type { AdvancedParameters, Code, Codes, OrderParameters, TradedOn } from '../orders/order-parameters';

/** The codes that can be chosen from, and the chosen one. */
export interface Choice {
  readonly codes: readonly string[];
  readonly chosen: string | null;
}

/** What was chosen `before` stays while it is offered; else the usual code is chosen, unless it is not offered. */
export function choiceOf(given: Codes, usual: Code, before?: Code): Choice {
  // They may come without quotes.
  const plain = (code: Code) => `${code ?? ''}`.trim();
  const standard = plain(usual) || null;
  const codes = given == null ? [standard].flatMap((code) => code ?? []) : [given].flat().map(plain);
  const chosen = [before, standard ?? ''].find((code) => code != null && codes.includes(code)) ?? null;
  return { codes, chosen };
}

/** Who may not choose has the usual market alone. */
export function marketChoice({ mercatiSelezione, mercati, mercato }: OrderParameters, before?: Code): Choice {
  const codes = mercati ? marketsOf({ mercati }).map(({ codiceMercato }) => codiceMercato) : undefined;
  const mayChoose = toBooleanSafe(mercatiSelezione);
  return choiceOf(
    codes?.filter((code) => mayChoose || `${code}` === `${mercato}`),
    mercato,
    before,
  );
}

export const marketsOf = ({ mercati }: Pick<OrderParameters, 'mercati'>): readonly TradedOn[] =>
  serverResultToArray<TradedOn>(mercati);

/** What the market and the way of execution allow. All but the chosen way of execution begins anew. */
export const advancedChoices = (parameters: AdvancedParameters, execution?: Code) => ({
  esecuzione: choiceOf(parameters.esecuzione, parameters.esecuzioneDefault, execution),
  // Where there are no conditions, none is chosen.
  condizioneQuantita: choiceOf(parameters.quantita ?? '', parameters.quantitaDefault),
  condizionePrezzo: choiceOf(parameters.prezzo ?? '', parameters.prezzoDefault),
  validita: choiceOf(parameters.validita, parameters.validitaDefault),
});

/** A validity of this kind ends on a day that the customer sets. */
export const endsOnDay = ({ validitaDataScadenza }: AdvancedParameters, validity: Code): boolean =>
  !!validity && [validitaDataScadenza ?? []].flat().some((code) => `${code}` === validity);

/** The last day that the bank has proposed on `day`. What had not passed then follows midnight. */
export function proposedEnd({ validitaDataScadenzaDefault: end }: AdvancedParameters, day: Day): ServerDate {
  const last = toDay(end);
  return last && last >= day && last < today() ? toServerDate(today()) : end;
}
