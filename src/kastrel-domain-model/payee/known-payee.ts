import { FormControl } from '@angular/forms';
import { Condivisione } from '../../kastrel-orders/order/order';

interface PayeeForm {
  readonly nomeBeneficiario: FormControl<string | null>;
  readonly condivisione: FormControl<readonly Condivisione[]>;
}

/** Somebody whom the form knows by more than it shows: a contact, or who was paid by the order that filled it. */
export class KnownPayee {
  private known?: {
    readonly name: string | null;
    readonly addresses: readonly string[];
    readonly recipients: readonly Condivisione[];
  };

  constructor(
    private readonly controls: PayeeForm,
    /** Where the money goes: an IBAN or a phone number. */
    private readonly address: FormControl<string | null>,
    /** Somebody else is paid. */
    private readonly forgotten: () => void,
  ) {
    for (const { valueChanges } of [controls.nomeBeneficiario, address]) {
      valueChanges.subscribe(() => this.forgetStranger());
    }
  }

  /** `fill` puts him into the form, with the people to notify; all his addresses may be paid. */
  know(addresses: readonly string[], fill: () => void): void {
    const { nomeBeneficiario, condivisione } = this.controls;
    this.known = undefined;
    fill();
    this.known = { name: nomeBeneficiario.value, addresses, recipients: condivisione.value };
  }

  /** With neither his name nor an address of his, somebody else is paid: he is not to hear of it. */
  private forgetStranger(): void {
    const { nomeBeneficiario, condivisione } = this.controls;
    const { known } = this;
    if (
      !known ||
      nomeBeneficiario.value === known.name ||
      known.addresses.includes(this.address.value ?? '')
    ) {
      return;
    }
    this.known = undefined;
    this.forgotten();
    const his = new Set(known.recipients.map(({ destinatario }) => destinatario));
    condivisione.setValue(condivisione.value.filter(({ destinatario }) => !his.has(destinatario)));
  }
}
