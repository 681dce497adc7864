import { AbstractControl, ValidationErrors } from '@angular/forms';
import { isValidIBAN } from 'ibantools';

/** An IBAN of any country, by its length and its check digits. */
export function ngIban({ value }: AbstractControl): ValidationErrors | null {
  return !value || isValidIBAN(value) ? null : { ngIban: true };
}
