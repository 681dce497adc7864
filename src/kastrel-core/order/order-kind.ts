import { FormControl, FormGroup, Validators } from '@angular/forms';
import { DetailRow } from '../components/rows/detail-rows';
import { ServerDate } from '../formats/dates';
import { StateName, StateParams } from '../navigation/states';
import { Rapporto } from '../session/types';
import { Condivisione, Order, OrderParameters, OrderPrefill } from './order';
import { OrderClient, OrderQuery } from './order-client';

/** The states that take the prefills of an order screen. */
export type OrderState = {
  [Name in StateName]: OrderPrefill extends StateParams[Name] ? Name : never;
}[StateName];

/** An account as the pickers show it. */
export type Conto = Rapporto & { readonly label: string };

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
  /** What a draft or sent order is called among the shortcuts. */
  readonly title: (order: O) => string;
  /** When a sent order is or was carried out. */
  readonly sentOn: (order: O) => ServerDate;
  /** The parameters are there; the form is not filled yet. */
  readonly started?: (parameters: P) => void;
  /** Another account is debited: by the customer's choice, at the start or by an order that fills the form. */
  readonly accountChosen?: (account: Conto) => void;
  /** The order of the form as it stands; the wizard adds the account, the people to notify and the links. */
  readonly toOrder: () => O;
  /** What a draft leaves out, because the server keeps it for checked orders only. */
  readonly toDraft?: (order: O) => O;
  /** Fills the form from an order, or from the part of one that a search has understood. */
  readonly fromOrder: (order: Partial<O>) => void;
  /** Fills the form from a contact of the address book. */
  readonly fromContact?: (contact: unknown) => void;
  /** The order as rows, for the summary and for the outcome, where `sentAt` is set. */
  readonly rows: (order: O, sentAt?: Date) => readonly DetailRow[];
}

/** The fields that every order form has; the screen adds its own. */
export function orderControls() {
  return {
    contoDiAddebito: new FormControl<Conto | null>(null, Validators.required),
    condivisione: new FormControl<readonly Condivisione[]>([], { nonNullable: true }),
  };
}
