import { AbstractControl, FormControl } from '@angular/forms';
import { isSameId } from '@/core/utility/lists';
import { Condivisione } from '@/orders/order/order';

/** The fields of a form that are about the payee. */
interface PayeeFields {
  readonly name: FormControl<string | null>;
  /** Where the money goes: an IBAN, a phone number or another number of the payee. */
  readonly address: FormControl<string | null>;
  readonly condivisione: FormControl<readonly Condivisione[]>;
  readonly more?: readonly AbstractControl[];
}

/** A contact as the address book has them, with all addresses that may be paid. */
interface BookContact {
  readonly id: string | number | null;
  readonly name: string;
  /** The default one first. */
  readonly addresses: readonly string[];
  /** The people to notify. */
  readonly people: readonly Condivisione[];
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
   * The customer has picked this contact, who brings these values into the form. What the form says of another payee
   * goes. What was typed before any payee was known stays.
   */
  know(
    { id, name, addresses, people }: BookContact,
    brought: readonly (readonly [field: AbstractControl | undefined, value: unknown])[],
  ): void {
    if (!isSameId(id, this.contact)) this.forgetUnless(name, addresses, this.values());
    const earlier = this.known;
    const { condivisione } = this.fields;
    const told = condivisione.value.filter((one) => !includes(earlier?.recipients ?? [], one));
    this.known = undefined;
    this.contact = id;
    brought.forEach(([field, value]) => field?.setValue(value));
    const filled = new Set<unknown>(brought.map(([field]) => field));
    this.known = {
      name: this.fields.name.value,
      bookName: name,
      addresses,
      people,
      // As they stand now: a field may have rewritten its value.
      values: new Map([
        ...(earlier?.values ?? []),
        ...[...this.values()].filter(([field]) => filled.has(field)),
      ]),
      recipients: condivisione.value.filter((one) => !includes(told, one)),
    };
  }

  /**
   * So the address book has him now, the default address first. What he has brought and is no longer there becomes what
   * has taken its place; an address that is gone for good becomes the default one. A field that holds the name that the
   * book had takes the new one. All else in the form stays. `fill` does the same to what else the form has of him.
   */
  follow({ name: bookName, addresses, people }: BookContact, fill: () => void): void {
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
    const nextAddress = addressAfter(paid, known.addresses, addresses);
    if (nextAddress !== paid) address.setValue(nextAddress);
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
 * What is paid once the address book has other accounts, or numbers, of a contact: the one that has taken the place of
 * `paid`, or else the default one. What was never theirs stays.
 */
export const addressAfter = (paid: string, before: readonly string[], now: readonly string[]): string =>
  before.includes(paid) ? (successor(paid, before, now) ?? now[0] ?? '') : paid;

/**
 * What has become of one of the contact's entries: the first that is gone has become the first that is new, and so on.
 * Undefined when it is gone for good.
 */
function successor(one: string, before: readonly string[], now: readonly string[]): string | undefined {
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
