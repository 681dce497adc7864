import { AbstractControl, ValidationErrors } from '@angular/forms';
import { isValidIBAN } from 'ibantools';
import { plainIban } from '@/core/formats/text-filters';

/** An IBAN of any country, by its length and its check digits. It may be written as people do. */
export function ngIban({ value }: AbstractControl): ValidationErrors | null {
  return !value || isValidIBAN(plainIban(value)) ? null : { ngIban: true };
}
