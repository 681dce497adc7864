import { FormControl, FormGroup, Validators } from '@angular/forms';
import { domestic } from '@/domain/rubrica/contatto';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SelectOption } from '@/kit/fields/select/core-select';
import type { Loadable } from '@/kit/list/loadable';
import type { ShownRequest } from '@/orders/legacy/request-page';

/** What can be done for a card: its code is set, or usable again. */
export type Wish = 'attivazione' | 'sblocco';

/** Where the bank reaches the holder while he pays on the web: an e-mail address or a number. */
export interface Contact {
  /** Registered with the card. */
  readonly current?: string | null;
  /** From the customer's contract: he may have it used. */
  readonly own?: string | null;
  readonly usesOwn: boolean;
  /** He may type one. */
  readonly open: boolean;
  readonly maxlength?: string | null;
}

/** What is asked for with a new code. */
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
  /** Both contacts must be given, and the field shows the contract's one while that is used. */
  readonly needsContacts: boolean;
}

export interface ProtectedCard extends SelectOption {
  readonly id: string;
  /** Known from the start, or once the card's state is checked. */
  readonly fields?: CodeFields;
  /** Why something cannot be done for it: text keys, or the bank's own words. */
  readonly refusals?: Readonly<Partial<Record<Wish, readonly string[]>>>;
}

/** To unblock a card it is enough to choose it. */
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

/** The state of a card, read when the customer asks for it. */
export type CardCheck = Loadable<[ProtectedCard], CodeFields>;

/** One of the bank's two services that protect cards: the same screens serve both. */
export interface Protection {
  getCarte(): Promise<readonly ProtectedCard[]>;
  /** Where the cards do not bring it along. */
  verificaStato?(card: ProtectedCard): Promise<CodeFields>;
  /** These two are called while the screen is created. */
  change(form: CardForm): ShownRequest;
  unblock(form: CardForm, check: CardCheck): ShownRequest;
}

/** What both services call a request. */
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

/** The contacts are those that the bank has noted with the request, where it tells them. */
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
 * What stands in the field of a contact, depending on whether the customer's own one is used. One that he may not change
 * goes back as it came, though it may be masked.
 */
export function contactText(
  { current, own, open }: Contact,
  { needsContacts }: CodeFields,
  usesOwn: boolean,
): string {
  const text = `${(needsContacts ? (!usesOwn && current) || own : current) || ''}`;
  return !open || text.includes('@') ? text : domestic(text);
}
