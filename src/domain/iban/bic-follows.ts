import type { FormControl } from '@angular/forms';
import { isValidIBAN } from 'ibantools';
import { plainIban } from '@/core/formats/text-filters';

/** An account at another bank has another BIC: the one that was given for the former account goes. */
export function bicFollows(iban: FormControl<string | null>, bic: FormControl<string | null>): void {
  /** Of the IBAN that the BIC was given for. */
  const ofBic = () => (bic.value ? bankOf(iban.value) : '');
  let bank = ofBic();
  iban.valueChanges.subscribe((value) => {
    const next = bankOf(value);
    if (bank && next && next !== bank) bic.setValue('');
    // It may have been typed before the IBAN.
    else if (bic.value) bank ||= next;
  });
  bic.valueChanges.subscribe(() => (bank = ofBic()));
}

/**
 * Country and bank of an IBAN, without the check letter that Italian ones have before the bank. Nothing while it is typed
 * or mended; other numbers of accounts begin with a digit.
 */
function bankOf(written: string | null): string {
  const iban = plainIban(written);
  if (!iban || !isValidIBAN(iban)) return /^\d/.test(iban ?? '') ? 'no IBAN' : '';
  return iban.slice(0, 2) + iban.slice(/^(IT|SM)/.test(iban) ? 5 : 4, 10);
}
