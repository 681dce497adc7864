import type { ServerDate } from '../../kastrel-core/formats/dates';
import { serverResultToArray } from '../../kastrel-core/utility/lists';
import { toBooleanSafe } from '../../kastrel-core/utility/utility';
import type { Figure } from '../markets/quote';

type Code = string | null | undefined;
/** One alone may come without a list around it. */
type Codes = readonly string[] | string | null | undefined;

interface TradedOn {
  readonly codiceMercato: string;
  readonly lottoMinimo?: Figure;
  readonly lottoSuccessivo?: Figure;
}

/** What an order can be given with, on a market and by a way of execution. */
export interface AdvancedParameters {
  readonly esecuzione?: Codes;
  readonly esecuzioneDefault?: Code;
  readonly prezzo?: Codes;
  readonly prezzoDefault?: Code;
  readonly quantita?: Codes;
  readonly quantitaDefault?: Code;
  readonly validita?: Codes;
  readonly validitaDefault?: Code;
  /** The validities that end on a day. */
  readonly validitaDataScadenza?: Codes;
  readonly validitaDataScadenzaDefault?: ServerDate;
}

/** What the bank says of a share that is to be ordered. */
export interface OrderParameters {
  readonly descTitolo?: string | null;
  readonly codiceIsin?: string | null;
  readonly saldoTitolo?: Figure;
  readonly divisa?: string | null;
  readonly quotazioni?: Readonly<
    Record<'ultimoPrezzo' | 'miglioreDenaro' | 'miglioreLettera', Figure>
  > | null;
  /** The customer may choose the market. */
  readonly mercatiSelezione?: string | null;
  readonly mercati?: readonly TradedOn[] | TradedOn | null;
  readonly mercato?: Code;
  readonly parametriAvanzati?: AdvancedParameters | null;
}

/** The codes that can be chosen from, and the chosen one. */
export interface Choice {
  readonly codes: readonly string[];
  readonly chosen: string | null;
}

/** What was chosen `before` stays while it is offered; else the usual code is chosen, unless it is not offered. */
export function choiceOf(given: Codes, usual: Code, before?: Code): Choice {
  const standard = usual?.trim() || null;
  const codes =
    given == null ? [standard].flatMap((code) => code ?? []) : [given].flat().map((code) => code.trim());
  const chosen = [before, standard ?? ''].find((code) => code != null && codes.includes(code)) ?? null;
  return { codes, chosen };
}

/** Who may not choose has the usual market alone. */
export function marketChoice({ mercatiSelezione, mercati, mercato }: OrderParameters, before?: Code): Choice {
  const codes = mercati && marketsOf({ mercati }).map(({ codiceMercato }) => codiceMercato);
  const mayChoose = toBooleanSafe(mercatiSelezione);
  return choiceOf(
    codes?.filter((code) => mayChoose || code === mercato),
    mercato,
    before,
  );
}

export const marketsOf = ({ mercati }: Pick<OrderParameters, 'mercati'>): readonly TradedOn[] =>
  serverResultToArray<TradedOn>(mercati);

/** What follows from market and way of execution, of which only the latter stays. */
export const advancedChoices = (parameters: AdvancedParameters, execution?: Code) => ({
  esecuzione: choiceOf(parameters.esecuzione, parameters.esecuzioneDefault, execution),
  // Where there are no conditions, none is chosen.
  condizioneQuantita: choiceOf(parameters.quantita ?? '', parameters.quantitaDefault),
  condizionePrezzo: choiceOf(parameters.prezzo ?? '', parameters.prezzoDefault),
  validita: choiceOf(parameters.validita, parameters.validitaDefault),
});

/** A validity of this kind ends on a day that the customer sets. */
export const endsOnDay = ({ validitaDataScadenza }: AdvancedParameters, validity: Code): boolean =>
  !!validity && [validitaDataScadenza ?? []].flat().includes(validity);
