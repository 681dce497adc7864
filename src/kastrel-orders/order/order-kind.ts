import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Bubble } from '../../kastrel-kit/elements/bubble-slider/bubble-slider';
import { DetailRow } from '../../kastrel-kit/elements/rows/detail-rows';
import { StateName, StateParams } from '../../kastrel-core/navigation/states';
import { Rapporto } from '../../kastrel-core/session/types';
import { Condivisione, Order, OrderParameters, OrderPrefill } from './order';
import { OrderClient, OrderQuery } from './order-client';

/** The states that take the prefills of an order screen. */
export type OrderState = {
  [Name in StateName]: OrderPrefill extends StateParams[Name] ? Name : never;
}[StateName];

/** An account as the pickers show it. */
export type Conto = Rapporto & { readonly label: string };

/** What the wizard itself reads of an order, in whatever fields it is kept. */
export interface OrderBrief extends Bubble {
  /** Id of the account to debit. */
  readonly account?: number;
}

/** Everything that is particular to one kind of order; the rest is the same for all. */
export interface OrderKind<P extends OrderParameters, O extends Order> {
  readonly state: OrderState;
  readonly wizardName: string;
  /** Function code, or how the parameters choose it. */
  readonly functionName: string | ((parameters: P) => string);
  readonly client: OrderClient<P, O>;
  /** Holds `orderControls()` and the fields of its own. */
  readonly form: FormGroup;
  /** Where the texts of a saved draft stand: "bonifico.ordinario" has `salvataggioBozza.titolo` below it. */
  readonly texts: string;
  /** The fields that must be right to save a draft. */
  readonly draftNeeds: readonly string[];
  /** Which drafts and sent orders are offered, and the parameters that say how many. */
  readonly shortcuts: () => {
    readonly query: OrderQuery;
    readonly sent: string;
    readonly drafts: string;
  };
  /** Whom or what an order pays, how much, and when it is or was carried out. */
  readonly brief: (order: O) => OrderBrief;
  /** The parameters are there; the form is not filled yet. */
  readonly started?: (parameters: P) => void;
  /** Another account is debited: by the customer's choice, at the start or by an order that fills the form. */
  readonly accountChosen?: (account: Conto) => void;
  /** The order of the form as it stands; the wizard adds the account, the people to notify and the links. */
  readonly toOrder: () => O;
  /** What a draft leaves out, because the server keeps it for checked orders only. */
  readonly toDraft?: (order: O) => O;
  /** The server's check, where it is another one, or where the customer is asked something before it. */
  readonly check?: (order: O) => Promise<O>;
  /** Fills the form from an order, or from the part of one that a search has understood. */
  readonly fromOrder: (order: Partial<O>) => void;
  /** Fills the form from a contact of the address book. */
  readonly fromContact?: (contact: unknown) => void;
  /** What the actions after an order just sent need to know of it. */
  readonly toOutcome?: (order: O) => O;
  /** The order as rows, for the summary and for the outcome, where `sentAt` is set. */
  readonly rows: (order: O, sentAt?: Date) => readonly DetailRow[];
}

/**
 * The fields that order forms have; the screen adds its own. One called `importo` is what the balance on show
 * is lessened by. Without `condivisione` nobody is notified.
 */
export function orderControls() {
  return {
    contoDiAddebito: new FormControl<Conto | null>(null, Validators.required),
    condivisione: new FormControl<readonly Condivisione[]>([], { nonNullable: true }),
  };
}

type AllControls = ReturnType<typeof orderControls>;
export type OrderControls = Pick<AllControls, 'contoDiAddebito'> & Partial<AllControls>;
