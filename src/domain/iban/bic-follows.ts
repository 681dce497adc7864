import type { FormControl } from '@angular/forms';
import { isValidIBAN } from 'ibantools';
import { plainIban } from '@/core/formats/text-filters';

/** Clears the BIC when the IBAN changes to one of another bank. */
export function bicFollows(iban: FormControl<string | null>, bic: FormControl<string | null>): void {
  /** Bank of the IBAN that the BIC belongs to; empty without a BIC. */
  const ofBic = () => (bic.value ? bankOf(iban.value) : '');
  let bank = ofBic();
  iban.valueChanges.subscribe((value) => {
    const next = bankOf(value);
    if (bank && next && next !== bank) bic.setValue('');
    // The customer may have entered the BIC before the IBAN.
    else if (bic.value) bank ||= next;
  });
  bic.valueChanges.subscribe(() => (bank = ofBic()));
}

/**
 * Country and bank code of an IBAN, without the check letter of Italian IBANs. Empty while the IBAN is incomplete or
 * invalid. Account numbers in other formats start with a digit, and count as one bank.
 */
function bankOf(written: string | null): string {
  const iban = plainIban(written);
  if (!iban || !isValidIBAN(iban)) return /^\d/.test(iban ?? '') ? 'no IBAN' : '';
  return iban.slice(0, 2) + iban.slice(/^(IT|SM)/.test(iban) ? 5 : 4, 10);
}
