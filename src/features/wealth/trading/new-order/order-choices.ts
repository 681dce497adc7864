import { Day, ServerDate, toDay, toServerDate, today } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import type { AdvancedParameters, Code, Codes, OrderParameters, TradedOn } from '../orders/order-parameters';

/** Codes to choose from, and the selected one. */
export interface Choice {
  readonly codes: readonly string[];
  readonly chosen: string | null;
}

/** Keeps the code selected `before` while it is offered. Otherwise selects the default, if that is offered. */
export function choiceOf(given: Codes, usual: Code, before?: Code): Choice {
  // The bank may send codes as numbers.
  const plain = (code: Code) => `${code ?? ''}`.trim();
  const standard = plain(usual) || null;
  const codes = given == null ? [standard].flatMap((code) => code ?? []) : [given].flat().map(plain);
  const chosen = [before, standard ?? ''].find((code) => code != null && codes.includes(code)) ?? null;
  return { codes, chosen };
}

/** If the customer can't choose the market, only the default one is offered. */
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

/** Options for a market and a way of execution. All fields return to their defaults, except the way of execution. */
export const advancedChoices = (parameters: AdvancedParameters, execution?: Code) => ({
  esecuzione: choiceOf(parameters.esecuzione, parameters.esecuzioneDefault, execution),
  // If the bank sends no conditions, the only option is the empty code.
  condizioneQuantita: choiceOf(parameters.quantita ?? '', parameters.quantitaDefault),
  condizionePrezzo: choiceOf(parameters.prezzo ?? '', parameters.prezzoDefault),
  validita: choiceOf(parameters.validita, parameters.validitaDefault),
});

/** Whether the customer sets the last day of an order with this validity. */
export const endsOnDay = ({ validitaDataScadenza }: AdvancedParameters, validity: Code): boolean =>
  !!validity && [validitaDataScadenza ?? []].flat().some((code) => `${code}` === validity);

/**
 * Last day of the order, as the bank proposed it on `day`. Returns today instead if the last day has passed since.
 */
export function proposedEnd({ validitaDataScadenzaDefault: end }: AdvancedParameters, day: Day): ServerDate {
  const last = toDay(end);
  return last && last >= day && last < today() ? toServerDate(today()) : end;
}
