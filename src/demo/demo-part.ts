import type { HttpRequest } from '@angular/common/http';
import type { DeviceScript } from '@/device/browser/device-script';
import type { Rapporto } from '@/core/session/types';

/** How the demo answers a request. The first matching rule applies. */
export interface Rule {
  readonly method: string;
  /** Matches any part of the address. */
  readonly url: RegExp;
  /** Name of the file with the response, without ".json". Other file types need their ending. */
  readonly mock: string;
  readonly status: number;
  /** Responds with the request's body, completed by the fields of the file, or with an id if the file has no fields. */
  readonly sent: boolean;
  /** There is no file: the response is null, unless the demo's code provides one. */
  readonly later: boolean;
}

/** A response that takes precedence over the rules. */
export interface StubResponse extends Partial<Pick<Rule, 'status' | 'sent'>> {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Matched against the address, followed by a blank and the request's body as JSON. */
  readonly url: RegExp;
  /** Name of the file with the response. `$1` in it stands for the first group of `url`. */
  readonly mock: string;
}

/** What a statement needs to know about an order. */
export interface BookedOrder {
  /** Id of the account that pays. */
  readonly account?: number;
  /** In euros. */
  readonly amount?: number | null;
  /** Amount that reaches the payee's account, if it is less than `amount`. */
  readonly received?: number;
  /** Payee, or what is paid for. */
  readonly party?: string | null;
  readonly text?: string | null;
  /** IBAN of the payee. If it is an account of the customer's own, the demo credits it. */
  readonly iban?: string | null;
  /** Day of execution. The balance doesn't change before it. */
  readonly day?: string | null;
  /** The bank's reference number of the order. */
  readonly reference?: string | number | null;
}

/** An order that the customer has sent in this visit. */
export interface SentOrder extends BookedOrder {
  /** Function code. */
  readonly code: string;
  readonly order: object;
}

/** How statements show the orders of a function code. */
export interface Booking<O = never> {
  /** `causale` is the transaction code, `origin` the code of the service that the movement comes from. */
  readonly causale: string;
  readonly origin: string;
  /** Text in front of the party, such as "Bonifico a". */
  readonly verb: string;
  /** Id of the movement's category. */
  readonly category: number;
  /** Function code under which lists and statements show the order, if it differs from the approved one. */
  readonly toldAs?: (order: O) => string | undefined;
  readonly read: (order: O) => BookedOrder;
}

/** How the demo answers a request to the older services that no file can answer. */
export interface DemoRequest<R = never> {
  /** Fields that the service adds to the request. `account` is the one in the request's address. */
  readonly complete: (sent: R, account: Rapporto) => object;
  /** Function code of the order that results from the request. */
  readonly functionCode?: string;
  /** The resulting order, as lists and movements show it. `accounts` are all accounts of the customer. */
  readonly toOrder?: (request: R, account: Rapporto, accounts: readonly Rapporto[]) => object;
}

/** Demo data of one feature. The file must only import types, because `scripts/demo` also runs it without the app. */
export interface DemoPart {
  /** Rules in the format of `url-path.ts`. They take precedence over the rules there. */
  readonly rules?: string;
  readonly answers?: readonly StubResponse[];
  /**
   * Fields that the server's check adds to an order, if no file can give them, such as the total charge. The keys are
   * the ends of the requests' addresses. `order` already has its id.
   */
  readonly checks?: Readonly<Record<string, (order: never) => object>>;
  /** By record type. Requests of other types only get an id, and move no money. */
  readonly requests?: Readonly<Record<string, DemoRequest>>;
  /** By function code. Only orders listed here change balances and statements. */
  readonly bookings?: Readonly<Record<string, Booking>>;
  /**
   * A response that no file can give. `answer` is the response of the demo files, with this visit's changes. Return
   * undefined if the request is about something else.
   */
  readonly answer?: (request: HttpRequest<unknown>, answer: unknown, visit: Visit) => unknown;
  /** Updates the responses of all features with data that the visitor has changed, such as their address. */
  readonly retell?: (answer: unknown, notes: ReadonlyMap<string, unknown>) => unknown;
  /** What the simulated phone returns in a browser, such as a scanned code. */
  readonly device?: DeviceScript;
}

/** What the demo remembers until the page is closed or reloaded. */
export interface Visit {
  /** Reads another demo file. */
  readonly read: (stub: string) => Promise<unknown>;
  /** Values that a feature wants to remember, each under a name of its own. */
  readonly notes: Map<string, unknown>;
  /** Newest first. */
  readonly sent: readonly SentOrder[];
  readonly isRevoked: (id: string | number) => boolean;
  /** Registers an order of the demo files, so that its money is refunded when it is revoked. */
  readonly know: (code: string, order: object) => void;
}
