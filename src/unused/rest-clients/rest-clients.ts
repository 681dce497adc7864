/*
 * Turns the entries of `CLIENT_TABLE` into objects with one function per action. `RestClients.of`
 * makes a client on first use and fixes the start of its address; calling an action merges the
 * entry's settings with the action's and hands them to `send`. That fills the path, splits the
 * other values between query and form, and reads the result from the response.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { Injectable, Injector, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CacheService } from '@/core/http/cache-service';
import { Context } from '@/core/http/context';
import { Endpoint } from '@/core/http/endpoint';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { extractPaylod } from './kdm-utility';
import type { Action, ClientEntry, Values } from './client-entry';
import { CLIENT_TABLE } from './client-table';

type Table = typeof CLIENT_TABLE;
type ClientName = keyof Table;
/**
 * An entry without `actions` gives `never`, which leaves just the standard actions in its client's
 * type.
 */
type ActionsOf<Name extends ClientName> = Table[Name] extends { readonly actions: infer Actions }
  ? keyof Actions
  : never;

/** The actions that every client has. */
const STANDARD = {
  get: { method: 'GET' },
  query: { method: 'GET' },
  save: { method: 'POST' },
  remove: { method: 'DELETE' },
  delete: { method: 'DELETE' },
} satisfies Record<string, Action>;

type Call = (values?: Values, body?: object) => Promise<unknown>;
export type RestClient<Name extends ClientName> = Readonly<
  Record<ActionsOf<Name> | keyof typeof STANDARD, Call>
>;

/** Clients of the table, each made once: `inject(RestClients).of('TransferSepa').revoke({ id })`. */
@Injectable({ providedIn: 'root' })
export class RestClients {
  private readonly injector = inject(Injector);
  private readonly made = new Map<ClientName, object>();

  of<Name extends ClientName>(name: Name): RestClient<Name> {
    const client = this.made.get(name) ?? makeClient(CLIENT_TABLE[name], this.injector);
    this.made.set(name, client);
    return client as RestClient<Name>;
  }
}

function makeClient(entry: ClientEntry, injector: Injector): object {
  const root = rootOf(entry, injector);
  const http = injector.get(HttpClient);
  const cache = injector.get(CacheService);
  const call =
    (action: Action): Call =>
    (values = {}, body) => {
      // The action's settings win over the entry's, and its path replaces the entry's path rather
      // than extending it.
      const ask = () => send(http, root + (action.path ?? entry.path), { ...entry, ...action }, values, body);
      return action.cache ? cache.getCached(action.cache, ask) : ask();
    };
  // The entry's own actions come last, so they can redefine a standard one.
  const actions = Object.entries<Action>({ ...STANDARD, ...entry.actions });
  return Object.fromEntries(actions.map(([name, action]) => [name, call(action)]));
}

/** Start of a client's address. A client for everybody that was created before the login keeps the public address. */
function rootOf({ root }: ClientEntry, injector: Injector): string {
  if (root === 'legacy') return injector.get(Endpoint).getCurrentEndpoint().tradingUrl;
  const isPublic = root === 'anybody' && !injector.get(Context).getContextVariable('codiceUtente');
  return isPublic ? KDM_CONSTS.PUBLIC_ABI_URL_PREFIX : KDM_CONSTS.ABI_USER_URL_PREFIX;
}

async function send(
  http: HttpClient,
  address: string,
  { method, key, read, whole, form, from = {}, values: fixed }: Action,
  given: Values,
  body?: object,
): Promise<unknown> {
  const sent = { ...body } as Values;
  // Values of the call override the fixed ones of the action.
  const values: Record<string, Values[string]> = { ...fixed, ...given };
  for (const [name, source] of Object.entries(from)) {
    // Looks in the values first, then in the body. With `mese` taken from `month`, `{ month: 9 }`
    // becomes `{ mese: 9 }`.
    values[name] = given[source] ?? sent[source];
    // Without this the value would also be sent under its old name. Equal names are kept, or the
    // value just set would be lost.
    if (source !== name) delete values[source];
  }
  // A placeholder without a value disappears with its slash, so `/sepa/:id` becomes `/sepa`. Used
  // values are deleted, or they would be repeated in the query.
  const url = address.replace(/\/:(\w+)/g, (_, name: string) => {
    const value = values[name] ?? (name === 'id' ? sent['id'] : null) ?? '';
    delete values[name];
    return value === '' ? '' : `/${encodeURIComponent(value)}`;
  });
  // Only with `form` do the names in `from` go to the body; other values go to the query. Null and
  // undefined are dropped, but 0 stays.
  const some = (isInForm: boolean) => {
    const those = Object.entries(values).filter(
      ([name, value]) => value != null && (!!form && name in from) === isInForm,
    );
    return new HttpParams({ fromObject: Object.fromEntries(those) as Record<string, string | number> });
  };
  const response = await firstValueFrom(
    http.request(method, url, { body: form ? some(true) : body, params: some(false), observe: 'response' }),
  );
  const answer: unknown = key ? extractPaylod(response.body, key) : response.body;
  // `whole` wins over `read`, and `read` gets the answer after unwrapping by `key`.
  return whole ? response : read ? read(answer as never) : answer;
}
