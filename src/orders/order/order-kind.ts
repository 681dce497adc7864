import { FormControl, FormGroup, Validators } from '@angular/forms';
import { StateName, StateParams } from '@/core/navigation/states';
import { Rapporto } from '@/core/session/types';
import { Bubble } from '@/kit/elements/bubble-slider/bubble-slider';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import type { ContactSources } from '@/kit/elements/screen-header/screen-header';
import { Operation } from '../approval/operation';
import { Condivisione, Order, OrderParameters, OrderPrefill } from './order';
import { OrderClient, OrderQuery } from './order-client';

/** The states that take the prefills of an order screen. */
export type OrderState = {
  [Name in StateName]: OrderPrefill extends StateParams[Name] ? Name : never;
}[StateName];

/** An account as the pickers show it. */
export type Conto = Rapporto & { readonly label: string };

/** What drafts and sent orders show of an order, in whatever fields it is kept. */
export interface OrderBrief extends Bubble {
  /** Id of the account to debit. */
  readonly account?: number;
  /** The account or number that is paid, where the title does not say it. */
  readonly payee?: string | null;
}

/** What the summary and the outcome begin with. */
export interface OrderHeadline {
  /** Some orders, such as a mandate, have none. */
  readonly amount?: number | null;
  readonly currency?: string | null;
  /** Text key of the amount's label. */
  readonly label?: string;
  /** Below the amount: text key or ready text. By default whom the order pays. */
  readonly text?: string;
}

/** Drafts and sent orders that fill the form with one tap. */
export interface OrderShortcuts {
  readonly query?: OrderQuery;
  /** The parameters that say how many are shown; without one the order has no such list. */
  readonly sent?: string;
  readonly drafts?: string;
  /** Sent orders are for reading only. */
  readonly readOnly?: boolean;
  /** Text keys for the names of both lists, if they are not the usual ones. */
  readonly labels?: Readonly<Record<'drafts' | 'latests', string>>;
}

/** What the form alone needs to know of an order. */
interface FormKind<P extends OrderParameters, O extends Order> {
  readonly state: OrderState;
  /** Where the texts of the order stand: `salvataggioBozza.titolo`, `noBozze`, `noUltimi` are below it. */
  readonly texts: string;
  /** The fields that must be right to save a draft. */
  readonly draftNeeds?: readonly string[];
  readonly shortcuts?: () => OrderShortcuts;
  /** Of a draft or sent order that the lists hold in part: the whole. */
  readonly whole?: (order: O) => Promise<O>;
  /** What the order costs as the form stands, in euros: the balance on show is lessened by it. By default `importo`. */
  readonly cost?: () => number | null;
  /** The parameters are there; the form is not filled yet. */
  readonly started?: (parameters: P) => void;
  /** No order fills the form at the start: it begins with what the bank proposes. */
  readonly unfilled?: () => void;
  /** Another account is debited: by the customer's choice, at the start or by an order that fills the form. */
  readonly accountChosen?: (account: Conto) => void;
  /** How the order names its account; by default `contoAddebito` is its id. */
  readonly accountFields?: (account: Conto) => Partial<O>;
  /** The order of the form as it stands; the wizard adds the account, the people to notify and the links. */
  readonly toOrder: () => O;
  /** What a draft leaves out, because the server keeps it for checked orders only. */
  readonly toDraft?: (order: O) => O;
  /**
   * Fills the form, which has just been emptied, from an order or from the part of one that a search has
   * understood.
   */
  readonly fromOrder: (order: Partial<O>) => void;
  /** What fills the form next is an order that the bank has already: it is to be changed. */
  readonly changes?: (order: O) => void;
  /** Fills the form from a contact of the address book. */
  readonly fromContact?: (contact: unknown) => void;
  /** The address book of the header picks such a contact; otherwise the customer looks after his contacts there. */
  readonly picksFromHeader?: boolean | (() => boolean);
  /** Whom it then lists; by default its own contacts. */
  readonly contactSources?: () => ContactSources | undefined;
  /** The prefills that the order takes; by default all. */
  readonly prefills?: readonly (keyof OrderPrefill)[];
}

/** Everything that is particular to one kind of order: its form, and the road after it. The rest is the same for all. */
export interface OrderKind<P extends OrderParameters, O extends Order> extends FormKind<P, O> {
  readonly wizardName: string;
  /** Function code, or how the parameters choose it. */
  readonly functionName: string | ((parameters: P) => string);
  readonly client: OrderClient<P, O>;
  /** Holds `orderControls()` and the fields of its own. */
  readonly form: FormGroup;
  readonly brief: (order: O) => OrderBrief;
  readonly headline?: (order: O) => OrderHeadline;
  /** The server's check, where it is another one, or where the customer is asked something before it. */
  readonly check?: (order: O) => Promise<O>;
  /** Where the credential is asked for, or sent, otherwise than for most orders. */
  readonly operation?: (checked: O) => Partial<Operation<O>>;
  /** The order has gone out, as it was checked, and the customer has read so: also one who had left the screen. */
  readonly wentOut?: (checked: O) => unknown;
  /** What the actions after an order just sent need to know of it. */
  readonly toOutcome?: (order: O) => O;
  /**
   * The order as rows, for the summary and for the outcome, where `sentAt` is set: one list a card, what matters
   * first.
   */
  readonly rows: (order: O, sentAt?: Date) => readonly (readonly DetailRow[])[];
}

/** The fields that order forms have; the screen adds its own. Without `condivisione` nobody is notified. */
export function orderControls() {
  return {
    contoDiAddebito: new FormControl<Conto | null>(null, Validators.required),
    condivisione: new FormControl<readonly Condivisione[]>([], { nonNullable: true }),
  };
}

type AllControls = ReturnType<typeof orderControls>;
export type OrderControls = Pick<AllControls, 'contoDiAddebito'> & Partial<AllControls>;
