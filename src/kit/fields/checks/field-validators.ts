import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { parseAmount, toCents } from '@/core/formats/money';

/** Limit of an amount, as a number or as the text of a parameter. Null and undefined set no limit. */
export type Limit = number | string | null | undefined;

/** Makes validators that compare an amount with a limit, both in cents. Without a limit, every amount passes. */
function amountCheck(key: string, passes: (amount: number, limit: number) => boolean) {
  return (limit: Limit, text: string | true = true): ValidatorFn => {
    const bound = typeof limit === 'string' ? parseFloat(limit) : (limit ?? NaN);
    return ({ value }) => {
      const amount: unknown = typeof value === 'string' && value ? (parseAmount(value) ?? NaN) : value;
      return Number.isNaN(bound) || typeof amount !== 'number' || passes(toCents(amount), toCents(bound))
        ? null
        : { [key]: text };
    };
  };
}

const atMost = (amount: number, limit: number) => amount <= limit;
const isMultiple = (amount: number, step: number) => amount !== 0 && (step === 0 || amount % step === 0);

export const greaterThenValidation = amountCheck('greaterThenValidation', atMost);
export const maximumValidation = amountCheck('maximumValidation', atMost);
const atLeast = amountCheck('minimumValidation', (amount, limit) => amount >= limit);
export const minimumValidation = (limit: Limit) =>
  atLeast(limit, Number(limit) === 0.01 ? 'generic.validation.importoUgualeZero' : true);
/** With a step of zero, every amount except zero passes. */
export const multipleValidation = amountCheck('multipleValidation', isMultiple);
export const multiploDieciValidation = amountCheck('multiploDieciValidation', isMultiple)(10);

const optionCheck = amountCheck('greaterThenValidationSelect', atMost);
/** Checks the amount in the `id` of the chosen option. */
export const greaterThenValidationSelect = (limit: Limit): ValidatorFn => {
  const check = optionCheck(limit);
  return ({ value }) => check({ value: value?.id } as AbstractControl);
};

/** Unless foreign IBANs are allowed the value must begin with "IT". */
export const ibanEsteriValidation =
  (allowed: boolean | null): ValidatorFn =>
  ({ value }): ValidationErrors | null =>
    !value || allowed || String(value).startsWith('IT') ? null : { ibanEsteriValidation: true };

/** The text must contain a match; the expression carries its own anchors. A blank text passes. */
export function regexValidator(expression: string): ValidatorFn {
  const pattern = new RegExp(expression);
  return ({ value }) => (!`${value ?? ''}`.trim() || pattern.test(value) ? null : { parse: true });
}
