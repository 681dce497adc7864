import { inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { json, readParameters } from '../kastrel-core/session/parameters';
import { KnownPayee } from '../kastrel-domain-model/payee/known-payee';
import { Contatto, getInfoFromContact } from '../kastrel-domain-model/rubrica/contatto';
import { RubricaServices } from '../kastrel-domain-model/rubrica/rubrica-services';
import { Condivisione } from '../kastrel-orders/order/order';

/** A name may be no longer. */
export const LONGEST_NAME = 20;

/** Whose contacts the bank lets the customer choose from: its own, the phone's, or both. */
const ADDRESS_BOOK = { mode: json<{ readonly MODO?: string }>('POSTLOGIN.RICARICACELLULARE.RUBRICA', {}) };

interface Controls {
  readonly nomeBeneficiario: FormControl<string | null>;
  readonly numeroCellulare: FormControl<string | null>;
  readonly condivisione: FormControl<readonly Condivisione[]>;
}

/** Whose phone is topped up: typed, or taken from the address book. */
export class PhoneOwner {
  private readonly global = inject(GlobalServices);
  private readonly rubrica = inject(RubricaServices);

  /** Those of the contact, the default one first. */
  readonly numbers = signal<readonly { readonly numero: string }[]>([]);
  private readonly known: KnownPayee;

  constructor(private readonly controls: Controls) {
    const { nomeBeneficiario: name, numeroCellulare: address, condivisione } = controls;
    this.known = new KnownPayee({ name, address, condivisione }, () => this.numbers.set([]));
  }

  async openAddressBook(): Promise<void> {
    const parameters = await this.global.getPostlogin().catch(() => ({}));
    const { MODO } = readParameters(ADDRESS_BOOK, parameters).mode;
    const contact = await this.rubrica.openAddressBook(MODO ? { modo: MODO } : undefined);
    if (contact) this.take(contact);
  }

  take(contact: Contatto): void {
    const { nomeBeneficiario, smsList, condivisione } = getInfoFromContact(contact);
    this.fill(nomeBeneficiario.slice(0, LONGEST_NAME).trim(), smsList, condivisione);
    // What the contact brings is checked at once, what is still to be typed is not.
    for (const control of [this.controls.numeroCellulare, this.controls.condivisione]) {
      if (control.value?.length) control.markAsTouched();
    }
  }

  /** Also from an order. */
  fill(name: string, numbers: readonly string[], recipients: readonly Condivisione[]): void {
    const { nomeBeneficiario, numeroCellulare, condivisione } = this.controls;
    this.known.know(name, numbers, () => {
      this.numbers.set(numbers.map((numero) => ({ numero })));
      nomeBeneficiario.setValue(name);
      numeroCellulare.setValue(numbers[0] ?? '');
      condivisione.setValue(recipients);
    });
  }
}
