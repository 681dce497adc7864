import { ValidatorFn, Validators } from '@angular/forms';
import { toDay } from '@/core/formats/dates';
import { parseAmount } from '@/core/formats/money';
import { Language, formatNumber } from '@/core/formats/number-format';
import { readUrl } from '@/core/utility/read-url';
import { inFours } from '../iban/in-fours';
import { amountReadings, numberReadings } from './amount-readings';

/**
 * `iban` takes an IBAN as people write it and gives it as banks do: in capitals, without blanks. So does `card` with the
 * number of a card.
 */
export type InputType = 'text' | 'number' | 'tel' | 'password' | 'email' | 'url' | 'search' | 'iban' | 'card';
/** Of securities `quantitaTrading` is how many, `importoTrading` a price. */
export type NumberType = 'importo' | 'importoTrading' | 'quantitaTrading' | 'importoCardless' | 'number';
export type InputValue = string | number | null;

/** How a kind of field is typed, read and written. */
export interface InputKind {
  readonly inputMode?: 'decimal' | 'numeric';
  readonly unit?: string;
  /** Never shortened: what is left would be another amount, number or address, and separators take no room. */
  readonly uncut?: boolean;
  /** People write it in groups: the blanks between them are no part of it. */
  readonly grouped?: boolean;
  /** Puts separators into what is being typed. */
  readonly mask?: (typed: string) => string;
  /** The separators are blanks, which are put right while something in the middle is mended, too. */
  readonly spaced?: boolean;
  /** What a text may mean that is refused as unclear. */
  readonly readings?: (typed: string, language: Language) => readonly string[];
  /** The form's value of a text. */
  readonly read: (text: string, language: Language) => InputValue;
  /** The text of a value; `resting` while the user is elsewhere. */
  readonly write: (value: InputValue, language: Language, resting: boolean) => string;
  readonly check?: ValidatorFn;
}

const asTyped: InputKind = { read: (typed) => typed, write: (value) => `${value ?? ''}` };
/** Without the blank that a phone's keyboard leaves behind the word that it proposes. */
const text: InputKind = { ...asTyped, read: (typed) => typed.trim() };

const inGroups: InputKind = {
  uncut: true,
  spaced: true,
  mask: inFours,
  read: (typed) => typed.replace(/\s/g, '').toUpperCase(),
  write: (value) => inFours(`${value ?? ''}`),
};

const TEXTS: Partial<Record<InputType, InputKind>> = {
  number: { ...text, uncut: true, grouped: true, inputMode: 'numeric' },
  tel: { ...text, uncut: true, grouped: true },
  password: asTyped,
  search: asTyped,
  email: { ...text, uncut: true, check: Validators.email },
  url: { ...text, check: ({ value }) => (!value || readUrl(value) ? null : { url: true }) },
  iban: inGroups,
  // The bank puts stars in place of some digits.
  card: { ...inGroups, inputMode: 'numeric', check: Validators.pattern(/^[\d*\s]*$/) },
};

const decimalSign = (language: Language) => formatNumber(0.1, language, 1).charAt(1);

/** Its value is null when the field is empty; NaN, and an error, when the text is no such number. */
function number(
  read: (typed: string, language: Language) => number,
  error: object,
  more?: Partial<InputKind>,
): InputKind {
  return {
    inputMode: 'decimal',
    uncut: true,
    read: (typed, language) => (typed.trim() ? read(typed.trim(), language) : null),
    write: (value, language) =>
      Number.isNaN(value) ? '' : `${value ?? ''}`.replace('.', decimalSign(language)),
    check: ({ value }) => (Number.isNaN(value) ? error : null),
    ...more,
  };
}

const plain = (pattern: RegExp) => (typed: string) =>
  pattern.test(typed) ? Number(typed.replace(',', '.')) : NaN;
const decimal = plain(/^\d+([.,]\d*)?$/);

const importo = number((typed) => parseAmount(typed) ?? NaN, { onlyNumber: true }, { unit: '€' });

/** Refused while it is unclear whether "1.250" is a thousand and more. */
const clear = (readings: NonNullable<InputKind['readings']>) =>
  number(
    (typed, language) => (readings(typed, language).length ? NaN : decimal(typed)),
    { onlyNumber: true },
    { readings },
  );

const NUMBERS: Readonly<Record<NumberType, InputKind>> = {
  importo: {
    ...importo,
    readings: amountReadings,
    write: (value, language, resting) =>
      resting ? formatNumber(value, language, 2) : importo.write(value, language, resting),
  },
  importoTrading: clear((typed, language) => numberReadings(typed, decimalSign(language))),
  // Who types "1,000" wants a thousand shares rather than one.
  quantitaTrading: clear((typed) => numberReadings(typed)),
  importoCardless: number(
    plain(/^\d+$/),
    { onlyNumber: 'generic.validation.formatoImportoNonValidoCardless' },
    { unit: '€', inputMode: 'numeric' },
  ),
  number: number(decimal, { number: true }),
};

/** A day typed as eight digits. Its value is a `Day`; a text, and an error, while it is none. */
const day: InputKind = {
  inputMode: 'numeric',
  mask: (typed) =>
    typed
      .replace(/\D/g, '')
      .slice(0, 8)
      .replace(/^(..)(.)/, '$1/$2')
      .replace(/^(.{5})(.)/, '$1/$2'),
  read: (typed) => (typed ? typed.replace(/^(..)\/(..)\/(.{4})$/, '$3-$2-$1') : null),
  write: (value) => `${value ?? ''}`.replace(/^(.{4})-(..)-(..)$/, '$3/$2/$1'),
  check: ({ value }) => (!value || toDay(value) === value ? null : { pattern: true }),
};

export function inputKind(type: InputType, numberType?: NumberType, editabile?: boolean): InputKind {
  return editabile ? day : ((numberType ? NUMBERS[numberType] : TEXTS[type]) ?? text);
}
