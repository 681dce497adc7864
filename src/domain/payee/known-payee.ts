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
    /** The contact's name in the address book; missing until that has been read. */
    readonly bookName?: string | null;
    readonly addresses: readonly string[];
    /** All whom the address book names for him; missing until it has been asked. */
    readonly people?: readonly Condivisione[];
    /** What he has brought, and still is as it was then, goes with him. */
    readonly values: ReadonlyMap<AbstractControl, unknown>;
    readonly recipients: readonly Condivisione[];
  };
  /** His id in the address book. */
  contact: string | number | null = null;
  /** What is about him besides his name. */
  private readonly details: readonly AbstractControl[];

  constructor(
    private readonly fields: PayeeFields,
    /** Somebody else is paid. */
    private readonly forgotten: () => void = () => undefined,
  ) {
    const { name, address, more = [] } = fields;
    this.details = [address, ...more];
    for (const { valueChanges } of [name, address]) {
      valueChanges.subscribe(() => this.forgetUnless(name.value, [address.value]));
    }
  }

  /** Undefined while nobody is known. */
  isAt(address: string | null): boolean | undefined {
    return this.known?.addresses.includes(address ?? '');
  }

  /**
   * `fill` puts him into the form, with the people to notify; all his addresses may be paid. What was typed while nobody
   * was known stays, what the form says of another payee goes. `people` are those whom the address book names for him.
   */
  know(
    name: string | null,
    addresses: readonly (string | null)[],
    fill: () => void,
    people?: readonly Condivisione[],
  ): void {
    this.forgetUnless(name, addresses, this.values());
    const { known: earlier, details } = this;
    const { condivisione } = this.fields;
    const before = this.values();
    const told = condivisione.value.filter((one) => !includes(earlier?.recipients ?? [], one));
    this.known = undefined;
    fill();
    const brought = details.filter(
      (control) => control.value !== before.get(control) || control.value === earlier?.values.get(control),
    );
    this.known = {
      name: this.fields.name.value,
      bookName: name,
      addresses: addresses.filter((one) => !!one) as string[],
      people,
      values: new Map(brought.map((control) => [control, control.value])),
      recipients: condivisione.value.filter((one) => !includes(told, one)),
    };
  }

  /**
   * So the address book has him now, the default address first. What he has brought and is no longer there becomes what
   * has taken its place; an address that is gone for good becomes the default one. A field that holds the name that the
   * book had takes the new one. All else in the form stays. `fill` does the same to what else the form has of him.
   */
  follow(
    bookName: string,
    addresses: readonly string[],
    people: readonly Condivisione[],
    fill: () => void,
  ): void {
    const { known } = this;
    // The address of an older order may never have been in the book.
    if (!known || (!known.people && !known.addresses.every((one) => addresses.includes(one)))) return;
    const { name, address, condivisione } = this.fields;
    const before = this.values();
    const paid = address.value ?? '';
    const next = (one: Condivisione) => nextOf(one, known.people ?? people, people);
    this.known = undefined;
    fill();
    if (name.value === known.bookName) name.setValue(bookName);
    if (known.addresses.includes(paid) && !addresses.includes(paid)) {
      address.setValue(successor(paid, known.addresses, addresses) ?? addresses[0] ?? '');
    }
    const told = condivisione.value.flatMap((one) => (includes(known.recipients, one) ? next(one) : one));
    if (`${told.map(addressOf)}` !== `${condivisione.value.map(addressOf)}`) condivisione.setValue(told);
    const changed = [...this.values()].filter(([control, value]) => value !== before.get(control));
    this.known = {
      ...known,
      name: known.name === known.bookName ? bookName : known.name,
      bookName,
      addresses,
      people,
      values: new Map([...known.values, ...changed]),
      recipients: known.recipients.flatMap(next),
    };
  }

  /** For what a contact has brought: it is checked at once, while empty fields are still to be typed. */
  checkFilled(): void {
    const { name, address, condivisione, more = [] } = this.fields;
    const controls: readonly AbstractControl[] = [name, address, condivisione, ...more];
    controls.filter(({ value }) => value?.length).forEach((control) => control.markAsTouched());
  }

  /** An order has filled the form. A draft that lacks the address is still to be completed: all of it stays. */
  filled(): void {
    const { name, address, condivisione } = this.fields;
    this.known = address.value
      ? {
          name: name.value,
          addresses: [address.value],
          values: this.values(),
          recipients: condivisione.value,
        }
      : undefined;
  }

  private values(): ReadonlyMap<AbstractControl, unknown> {
    return new Map(this.details.map((control) => [control, control.value]));
  }

  /**
   * If neither name nor address are his any more, somebody else is paid: `details` are removed, by default those that he
   * has brought.
   */
  private forgetUnless(
    name: string | null,
    addresses: readonly (string | null)[],
    details = this.known?.values,
  ): void {
    const { known } = this;
    if (!known || (name && name === known.name) || addresses.some((one) => this.isAt(one))) return;
    this.known = undefined;
    this.contact = null;
    this.forgotten();
    for (const [control, value] of details ?? []) {
      if (value && control.value === value) control.setValue(typeof value === 'string' ? '' : null);
    }
    const { condivisione } = this.fields;
    condivisione.setValue(condivisione.value.filter((one) => !includes(known.recipients, one)));
  }
}

const addressOf = ({ destinatario }: Condivisione) => destinatario ?? '';
export const includes = (people: readonly Condivisione[], { destinatario }: Condivisione) =>
  people.some((one) => one.destinatario === destinatario);

/**
 * What has become of one of his entries: the first that is gone has become the first that is new, and so on. Nothing when
 * it is gone for good.
 */
export function successor(
  one: string,
  before: readonly string[],
  now: readonly string[],
): string | undefined {
  if (now.includes(one)) return one;
  const gone = before.filter((other) => !now.includes(other));
  return now.filter((other) => !before.includes(other))[gone.indexOf(one)];
}

/** An e-mail address never becomes a phone number. */
function nextOf(
  one: Condivisione,
  before: readonly Condivisione[],
  now: readonly Condivisione[],
): readonly Condivisione[] {
  if (!includes(before, one)) return [one];
  const alike = (people: readonly Condivisione[]) =>
    people.filter(({ canaleComunicazione }) => canaleComunicazione === one.canaleComunicazione);
  const next = successor(addressOf(one), alike(before).map(addressOf), alike(now).map(addressOf));
  return alike(now).filter(({ destinatario }) => destinatario === next);
}
