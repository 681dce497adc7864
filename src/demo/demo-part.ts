import type { HttpRequest } from '@angular/common/http';
import type { DeviceScript } from '@/device/browser/device-script';
import type { Rapporto } from '@/core/session/types';

/** How the demo answers a request; the first rule that fits does. */
export interface Rule {
  readonly method: string;
  /** Looked for anywhere in the address. */
  readonly url: RegExp;
  /** The file that holds the answer, ".json" unless it says otherwise. */
  readonly mock: string;
  readonly status: number;
  /** The answer is what was sent, completed by the file. */
  readonly sent: boolean;
  /** The file comes with its feature; until then the answer is empty. */
  readonly later: boolean;
}

/** An answer that goes before the rules. */
export interface StubResponse extends Partial<Pick<Rule, 'status' | 'sent'>> {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Looked for in the address and, after a blank, the body sent. */
  readonly url: RegExp;
  /** The file; `$1` in its name stands for what the first group of `url` caught. */
  readonly mock: string;
}

/** An order as a statement tells of it. */
export interface BookedOrder {
  /** Id of the account that pays. */
  readonly account?: number;
  /** In euros. */
  readonly amount?: number | null;
  /** What reaches the account that is paid, where it is less. */
  readonly received?: number;
  /** Whom or what it pays. */
  readonly party?: string | null;
  readonly text?: string | null;
  /** Of the account that is paid: one of the customer's own gets the money. */
  readonly iban?: string | null;
  /** Money that leaves on a later day is still there. */
  readonly day?: string | null;
  /** By which the bank knows the order. */
  readonly reference?: string | number | null;
}

/** An order that the customer has sent during the visit. */
export interface SentOrder extends BookedOrder {
  /** Function code. */
  readonly code: string;
  readonly order: object;
}

/** How a statement writes the orders of a function code. */
export interface Booking<O = never> {
  /** Transaction code and the service that it comes from. */
  readonly causale: string;
  readonly origin: string;
  /** What stands before the party: "Bonifico a". */
  readonly verb: string;
  /** Number of its category. */
  readonly category: number;
  /** Some orders are approved under this function code but told of under another one. */
  readonly toldAs?: (order: O) => string | undefined;
  readonly read: (order: O) => BookedOrder;
}

/** How the demo answers a request to the older services, where no file can. */
export interface DemoRequest<R = never> {
  /** What the service adds to it. `account` is the one in its address. */
  readonly complete: (sent: R, account: Rapporto) => object;
  /** Function code of the order that the request becomes. */
  readonly functionCode?: string;
  /** That order, as lists and movements show it. `accounts` are all accounts of the customer. */
  readonly toOrder?: (request: R, account: Rapporto, accounts: readonly Rapporto[]) => object;
}

/**
 * What the demo says for one feature. The file imports nothing that is there when it runs: `scripts/demo` reads it,
 * too.
 */
export interface DemoPart {
  /** As in `url-path.ts`, before whose rules these go. */
  readonly rules?: string;
  readonly answers?: readonly StubResponse[];
  /**
   * What the check adds to an order, by the end of its address, where no file can say it: what is charged in all.
   * `order` has its number already.
   */
  readonly checks?: Readonly<Record<string, (order: never) => object>>;
  /** By the type of their record. Requests of any other type are read back as they were sent, and move no money. */
  readonly requests?: Readonly<Record<string, DemoRequest>>;
  /** By function code: what is paid during the visit shows in balances and statements. */
  readonly bookings?: Readonly<Record<string, Booking>>;
  /**
   * An answer that no file can give. `answer` is what the files say, and what the visit has changed in a list; nothing
   * when the request is about something else.
   */
  readonly answer?: (request: HttpRequest<unknown>, answer: unknown, visit: Visit) => unknown;
  /** Changes answers of all features that contain something which the visitor has changed, such as his data. */
  readonly retell?: (answer: unknown, notes: ReadonlyMap<string, unknown>) => unknown;
  /** What the phone does where the demo runs in a browser. */
  readonly device?: DeviceScript;
}

/** What is remembered until the page is left. */
export interface Visit {
  /** Gives another file. */
  readonly read: (stub: string) => Promise<unknown>;
  /** Anything a feature wants to find again, by a name of its own. */
  readonly notes: Map<string, unknown>;
  /** The newest first. */
  readonly sent: readonly SentOrder[];
  readonly isRevoked: (id: string | number) => boolean;
  /** Makes an order of the files known, so that its money comes back when it is revoked. */
  readonly know: (code: string, order: object) => void;
}
