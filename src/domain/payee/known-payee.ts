import { AbstractControl, FormControl } from '@angular/forms';
import { Condivisione } from '@/orders/order/order';

/** The fields of a form that are about the payee. */
interface PayeeFields {
  readonly name: FormControl<string | null>;
  /** Where the money goes: an IBAN, a phone number or another number of the payee. */
  readonly address: FormControl<string | null>;
  readonly condivisione: FormControl<readonly Condivisione[]>;
  readonly more?: readonly AbstractControl[];
}

/** Somebody whom the form knows by more than it shows: a contact, or who was paid by the order that filled it. */
export class KnownPayee {
  private known?: {
    readonly name: string | null;
    readonly addresses: readonly string[];
    readonly recipients: readonly Condivisione[];
    readonly values: ReadonlyMap<AbstractControl, unknown>;
  };

  constructor(
    private readonly fields: PayeeFields,
    /** Somebody else is paid. */
    private readonly forgotten: () => void = () => undefined,
  ) {
    const { name, address } = fields;
    for (const { valueChanges } of [name, address]) {
      valueChanges.subscribe(() => this.forgetUnless(name.value, [address.value]));
    }
  }

  /** Undefined while nobody is known. */
  isAt(address: string | null): boolean | undefined {
    return this.known?.addresses.includes(address ?? '');
  }

  /** `fill` puts him into the form, with the people to notify; all his addresses may be paid. */
  know(name: string | null, addresses: readonly (string | null)[], fill: () => void): void {
    this.forgetUnless(name, addresses);
    this.known = undefined;
    fill();
    const { condivisione, address, more = [] } = this.fields;
    this.known = {
      name: this.fields.name.value,
      addresses: addresses.filter((one) => !!one) as string[],
      recipients: condivisione.value,
      values: new Map([address, ...more].map((control) => [control, control.value])),
    };
  }

  /** For what a contact has brought: it is checked at once, while empty fields are still to be typed. */
  checkFilled(): void {
    const { name, address, condivisione, more = [] } = this.fields;
    const controls: readonly AbstractControl[] = [name, address, condivisione, ...more];
    controls.filter(({ value }) => value?.length).forEach((control) => control.markAsTouched());
  }

  /** An order has filled the form. */
  filled(): void {
    const { name, address } = this.fields;
    this.know(name.value, [address.value], () => undefined);
  }

  /** If neither name nor address are his any more, somebody else is paid: what is left of his data is removed. */
  private forgetUnless(name: string | null, addresses: readonly (string | null)[]): void {
    const { known } = this;
    if (!known || (name && name === known.name) || addresses.some((one) => this.isAt(one))) return;
    this.known = undefined;
    this.forgotten();
    for (const [control, value] of known.values) {
      // What has been typed since is the customer's own.
      if (value && control.value === value) control.setValue(typeof value === 'string' ? '' : null);
    }
    const { condivisione } = this.fields;
    const his = new Set(known.recipients.map(({ destinatario }) => destinatario));
    condivisione.setValue(condivisione.value.filter(({ destinatario }) => !his.has(destinatario)));
  }
}
