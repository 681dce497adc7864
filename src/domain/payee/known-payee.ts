import { AbstractControl, FormControl } from '@angular/forms';
import { isSameId } from '@/core/utility/lists';
import { Condivisione } from '@/orders/order/order';

/** The form's fields about the payee. */
interface PayeeFields {
  readonly name: FormControl<string | null>;
  /** Where the money goes: an IBAN, a phone number or another number of the payee. */
  readonly address: FormControl<string | null>;
  readonly condivisione: FormControl<readonly Condivisione[]>;
  readonly more?: readonly AbstractControl[];
}

/** A contact from the address book, with all addresses that may be paid. */
interface BookContact {
  readonly id: string | number | null;
  readonly name: string;
  /** The default one first. */
  readonly addresses: readonly string[];
  /** The people to notify. */
  readonly people: readonly Condivisione[];
}

/**
 * A payee who was not typed: a picked contact, or the payee of the order that filled the form. Once the customer types
 * somebody else, everything that this payee has brought into the form is cleared.
 */
export class KnownPayee {
  private known?: {
    readonly name: string | null;
    /** The contact's name in the address book. If an order has filled the form, undefined until contacts are read. */
    readonly bookName?: string | null;
    readonly addresses: readonly string[];
    /** People to notify according to the address book. Undefined like `bookName`. */
    readonly people?: readonly Condivisione[];
    /** Values prefilled from this payee. Cleared with the payee, unless edited since. */
    readonly values: ReadonlyMap<AbstractControl, unknown>;
    readonly recipients: readonly Condivisione[];
  };
  /** The payee's id in the address book. */
  contact: string | number | null = null;
  /** All fields about the payee except name and people to notify. */
  private readonly details: readonly AbstractControl[];

  constructor(
    private readonly fields: PayeeFields,
    /** Runs when the customer has typed or picked another payee. */
    private readonly forgotten: () => void = () => undefined,
  ) {
    const { name, address, more = [] } = fields;
    this.details = [address, ...more];
    for (const { valueChanges } of [name, address]) {
      valueChanges.subscribe(() => this.forgetUnless(name.value, [address.value]));
    }
  }

  /** Whether this address belongs to the payee. Undefined if the payee was typed. */
  isAt(address: string | null): boolean | undefined {
    return this.known?.addresses.includes(address ?? '');
  }

  /**
   * Fills the form from the contact that the customer has picked. `brought` has the fields and their values. If the
   * form was filled from another payee, all other details are cleared, even typed ones. Otherwise they stay.
   */
  know(
    { id, name, addresses, people }: BookContact,
    brought: readonly (readonly [field: AbstractControl | undefined, value: unknown])[],
  ): void {
    if (!isSameId(id, this.contact)) {
      // Two contacts can have the same name, such as father and son.
      const areContacts = id != null && this.contact != null;
      this.forgetUnless(areContacts ? null : name, addresses, this.values());
    }
    const earlier = this.known;
    const { condivisione } = this.fields;
    const others = condivisione.value.filter((one) => !includes(earlier?.recipients ?? [], one));
    this.known = undefined;
    this.contact = id;
    brought.forEach(([field, value]) => field?.setValue(value));
    const filled = new Set<unknown>(brought.map(([field]) => field));
    this.known = {
      name: this.fields.name.value,
      bookName: name,
      addresses,
      people,
      // Read from the fields, because a field may normalise its value.
      values: new Map([
        ...(earlier?.values ?? []),
        ...[...this.values()].filter(([field]) => filled.has(field)),
      ]),
      recipients: condivisione.value.filter((one) => !includes(others, one)),
    };
  }

  /**
   * The contact was edited in the address book. Addresses and people to notify that no longer exist are replaced by
   * their successors, and the name is updated if the form still shows the one from the address book. Anything else in
   * the form stays. `fill` updates further fields.
   */
  follow({ name: bookName, addresses, people }: BookContact, fill: () => void): void {
    const { known } = this;
    // Change nothing if an order has filled in an address that the contact doesn't have.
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
    const recipients = condivisione.value.flatMap((one) =>
      includes(known.recipients, one) ? next(one) : one,
    );
    if (`${recipients.map(addressOf)}` !== `${condivisione.value.map(addressOf)}`)
      condivisione.setValue(recipients);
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

  /** Shows errors in the fields that a contact has prefilled, without waiting for the customer. Skips empty fields. */
  checkFilled(): void {
    const { name, address, condivisione, more = [] } = this.fields;
    const controls: readonly AbstractControl[] = [name, address, condivisione, ...more];
    controls.filter(({ value }) => value?.length).forEach((control) => control.markAsTouched());
  }

  /** An order has filled the form. A draft without an address is incomplete: its values count as typed and stay. */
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
   * If neither name nor address match the known payee any more, somebody else is paid. Then clears `details`, by
   * default what the known payee has prefilled.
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
 * The address to pay after a contact's addresses have changed: the successor of `paid`, or else the default one. An
 * address that never belonged to the contact stays.
 */
export const addressAfter = (paid: string, before: readonly string[], now: readonly string[]): string =>
  before.includes(paid) ? (successor(paid, before, now) ?? now[0] ?? '') : paid;

/**
 * Matches removed entries to new ones by position: the first removed entry was replaced by the first new one, and so
 * on. Undefined if the entry was removed without a replacement.
 */
function successor(one: string, before: readonly string[], now: readonly string[]): string | undefined {
  if (now.includes(one)) return one;
  const gone = before.filter((other) => !now.includes(other));
  return now.filter((other) => !before.includes(other))[gone.indexOf(one)];
}

/** Matches e-mail addresses and phone numbers separately, so that neither replaces the other. */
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
