/*
 * Runs each validator on values that it must accept and values that it must refuse, and looks for
 * the error under the validator's own key.
 */
import { FormControl, ValidatorFn } from '@angular/forms';
import {
  greaterThenValidation,
  greaterThenValidationSelect,
  ibanEsteriValidation,
  maximumValidation,
  minimumValidation,
  multiploDieciValidation,
  multipleValidation,
  regexValidator,
} from './field-validators';
import { ngIban } from './ng-iban';

describe('field validators', () => {
  // Amounts are compared in cents, so 0.3 is a multiple of 0.1 (30 and 10), while 0.35 leaves a
  // remainder of 5. Empty values pass, but zero is no multiple, even of zero. The two full IBANs
  // differ only in their last digit, so length and form alone can't tell them apart.
  it.each<[string, ValidatorFn, accepted: unknown[], refused: unknown[]]>([
    ['greaterThenValidation', greaterThenValidation('100.00'), [100, 99.99, null, ''], [100.01, NaN]],
    // 0.3 - 0.1 is a little less than 0.2 in floating point.
    ['greaterThenValidation', greaterThenValidation(0.3 - 0.1), [0.2], [0.21]],
    ['greaterThenValidation', greaterThenValidation(undefined), [1e9], []],
    ['greaterThenValidation', greaterThenValidation(''), [1e9], []],
    [
      'greaterThenValidationSelect',
      greaterThenValidationSelect(50),
      [null, {}, { id: '50,00' }],
      [{ id: 60 }],
    ],
    ['maximumValidation', maximumValidation(10), [10], [10.01]],
    ['minimumValidation', minimumValidation('0.01'), [0.01, null], [0]],
    ['multipleValidation', multipleValidation(0.1), [0.3, 100], [0.35, 0]],
    ['multipleValidation', multipleValidation(0), [0.35], [0]],
    ['multiploDieciValidation', multiploDieciValidation, [50, null], [55, 0]],
    ['ibanEsteriValidation', ibanEsteriValidation(null), ['', 'IT60'], ['DE89', 'it60']],
    ['ibanEsteriValidation', ibanEsteriValidation(true), ['DE89'], []],
    ['parse', regexValidator('^[0-9]{5}$'), ['', '  ', '12345'], ['1234']],
    ['ngIban', ngIban, ['', 'IT60X0542811101000000123456'], ['IT60X0542811101000000123457', 'IT60']],
  ])('%s accepts and refuses the right values', (key, validator, accepted, refused) => {
    // The error's value may be true or a text key; either counts as a refusal.
    const fails = (value: unknown) => !!validator(new FormControl(value))?.[key];
    // Comparing lists instead of booleans makes a failed test name the wrong values.
    expect(accepted.filter(fails)).toEqual([]);
    expect(refused.filter((value) => !fails(value))).toEqual([]);
  });
});
