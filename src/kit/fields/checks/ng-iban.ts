import { AbstractControl, ValidationErrors } from '@angular/forms';
import { isValidIBAN } from 'ibantools';
import { plainIban } from '@/core/formats/text-filters';

/** An IBAN of any country, checked by its length and check digits. Blanks and small letters are allowed. */
export function ngIban({ value }: AbstractControl): ValidationErrors | null {
  return !value || isValidIBAN(plainIban(value)) ? null : { ngIban: true };
}
