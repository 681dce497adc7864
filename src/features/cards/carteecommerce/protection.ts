import { FormControl, FormGroup, Validators } from '@angular/forms';
import { domestic } from '@/domain/rubrica/contatto';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SelectOption } from '@/kit/fields/select/core-select';
import type { Loadable } from '@/kit/list/loadable';
import type { ShownRequest } from '@/orders/legacy/request-page';

/** Requests for a card: set its code for online payments, or unblock the code. */
export type Wish = 'attivazione' | 'sblocco';

/** E-mail address or phone number where the bank reaches the card holder during an online payment. */
export interface Contact {
  /** Contact registered with the card. */
  readonly current?: string | null;
  /** Contact from the customer's contract or profile, which they can choose to use. */
  readonly own?: string | null;
  readonly usesOwn: boolean;
  /** The customer may enter a contact. */
  readonly open: boolean;
  readonly maxlength?: string | null;
}

/** Settings of the fields for a new code. */
export interface CodeFields {
  readonly code: {
    readonly minlength?: number;
    readonly maxlength?: number | string | null;
    readonly pattern?: string;
    /** Text key. */
    readonly hint?: string;
  };
  readonly email: Contact;
  readonly cellulare: Contact;
  /** Both contacts are required. While the customer's own contact is used, the field shows it. */
  readonly needsContacts: boolean;
}

export interface ProtectedCard extends SelectOption {
  readonly id: string;
  /** Undefined if the customer must have the card's state checked first. */
  readonly fields?: CodeFields;
  /** Reasons why a request isn't possible for the card: text keys or texts of the bank. */
  readonly refusals?: Readonly<Partial<Record<Wish, readonly string[]>>>;
}

/** Only the card is required, because unblocking needs nothing else. */
export const cardForm = () =>
  new FormGroup({
    carta: new FormControl<ProtectedCard | null>(null, Validators.required),
    secureCode: new FormControl(''),
    secureCodeConferma: new FormControl(''),
    email: new FormControl(''),
    cellulare: new FormControl(''),
    usaEmail: new FormControl(false),
    usaCellulare: new FormControl(false),
  });

export type CardForm = ReturnType<typeof cardForm>;

/** Current fields of the selected card. */
export type CardCheck = Loadable<[ProtectedCard], CodeFields | undefined>;

/** One of the bank's two services that protect cards. The same screens work with both. */
export interface Protection {
  getCarte(): Promise<readonly ProtectedCard[]>;
  /** Reads the card's current fields. */
  verificaStato(card: ProtectedCard): Promise<CodeFields | undefined>;
  /** Call `change` and `unblock` while the screen is created, because they use `inject`. */
  change(form: CardForm, check: CardCheck): ShownRequest;
  unblock(form: CardForm, check: CardCheck): ShownRequest;
}

/** Names and texts of the requests, the same for both services. */
export const WISHES = {
  attivazione: {
    wizardName: 'carteecommerceattivazioneWz',
    title: 'carteecommerce.carteecommerce',
    label: 'carteecommerce.attivazione.nuovaAttivazione',
    functionName: 'CARTEECOMMERCE_ENROLLMENT',
  },
  sblocco: {
    wizardName: 'carteecommercesbloccoWz',
    title: 'carteecommerce.carteecommerce',
    label: 'carteecommerce.sblocco.sblocco',
    functionName: 'CARTEECOMMERCE_SBLOCCO',
  },
};

/** `contacts` are those in the service's response, if it returns any. */
export const requestRows = (
  wish: Wish,
  card: ProtectedCard | null,
  contacts: { readonly email?: string | null; readonly cellulare?: string | null } = {},
): readonly DetailRow[] => [
  { label: 'generic.tipologiaPagamento', value: WISHES[wish].label, format: 'key' },
  { label: `carteecommerce.${wish}.riepilogo.pan`, value: card?.label },
  { label: `carteecommerce.${wish}.riepilogo.indirizzoEmail`, value: contacts.email },
  { label: `carteecommerce.${wish}.riepilogo.numCellulare`, value: contacts.cellulare },
];

/**
 * Text for a contact's field, depending on whether the customer's own contact is used. A contact that they can't edit
 * is sent back unchanged, even if it is masked.
 */
export function contactText(
  { current, own, open }: Contact,
  { needsContacts }: CodeFields,
  usesOwn: boolean,
): string {
  const text = `${(needsContacts ? (!usesOwn && current) || own : current) || ''}`;
  return !open || text.includes('@') ? text : domestic(text);
}
