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

interface Person {
  readonly name: string | null;
  readonly addresses: readonly string[];
}

/** Somebody whom the form knows by more than it shows: a contact, or who was paid by the order that filled it. */
export class KnownPayee {
  private known?: Person & { readonly recipients: readonly Condivisione[] };
  /** His id in the address book. */
  contact: string | number | null = null;
  /** Who was paid when each further field was last filled, also by the customer. */
  private readonly owners = new Map<AbstractControl, Person>();

  constructor(
    private readonly fields: PayeeFields,
    /** Somebody else is paid. */
    private readonly forgotten: () => void = () => undefined,
  ) {
    const { name, address, more = [] } = fields;
    for (const control of [address, ...more]) control.valueChanges.subscribe(() => this.own(control));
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
    };
    for (const control of [address, ...more]) this.owners.set(control, this.known);
  }

  /** He has these addresses from now on. Tells whether the one in the form was his, and no longer is. */
  moves(addresses: readonly string[]): boolean {
    const { value } = this.fields.address;
    const wasHis = !!this.isAt(value);
    if (this.known) this.known = { ...this.known, addresses };
    return wasHis && !this.isAt(value);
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

  private own(control: AbstractControl): void {
    const { name, address } = this.fields;
    const addresses = this.isAt(address.value) ? this.known!.addresses : [address.value ?? ''];
    // Until both are typed, it may be about anybody.
    if (name.value && address.value) this.owners.set(control, { name: name.value, addresses });
    else this.owners.delete(control);
  }

  /** If neither name nor address are his any more, somebody else is paid: what is left of his data is removed. */
  private forgetUnless(name: string | null, addresses: readonly (string | null)[]): void {
    const isPaid = (person: Person) =>
      (!!name && name === person.name) || addresses.some((one) => person.addresses.includes(one ?? ''));
    const { known } = this;
    if (known && !isPaid(known)) {
      this.known = undefined;
      this.contact = null;
      this.forgotten();
      const { condivisione } = this.fields;
      const his = new Set(known.recipients.map(({ destinatario }) => destinatario));
      condivisione.setValue(condivisione.value.filter(({ destinatario }) => !his.has(destinatario)));
    }
    for (const [control, person] of this.owners) {
      const { value } = control;
      if (value && !isPaid(person)) control.setValue(typeof value === 'string' ? '' : null);
    }
  }
}
