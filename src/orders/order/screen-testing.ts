import { Type, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { browserDevice } from '@/device/browser/browser-device';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { applyPrelogin } from '@/core/session/prelogin-settings';
import { Profile } from '@/core/session/profile';
import { TextSource } from '@/core/texts/text-source';
import { show } from '@/kit/fields/field/field-testing';
import { NotifyService } from '@/kit/overlays/notify-service';

const account = (id: number) => ({ rapporto: { id, numeroConto: `${id}`, intestazione: 'Livia' } });
const ENV = { START_ENDPOINT: 'TEST', ENDPOINTS: { TEST: { tradingUrl: '/older' } } };

interface Opening {
  /** Name of the state, for a screen that several states share. */
  readonly state?: string;
  /** Parameters passed on by the previous screen. */
  readonly given?: object;
  /** Parameters of an order, besides the accounts 1 and 2. */
  readonly parameters?: object;
  /** Responses to GET requests, by the end of their address. */
  readonly reads?: Readonly<Record<string, (query: unknown) => unknown>>;
}

/**
 * Opens a screen with a fake server, which accepts whatever is sent and gives it the id 9. The addresses of the older
 * services begin with "/older".
 */
export async function openScreen<T>(screen: Type<T>, opening: Opening = {}) {
  const { state, given = {}, parameters, reads = {} } = opening;
  const write = vi.fn(
    // The older services respond with the id alone.
    async (address: string, body?: object): Promise<unknown> =>
      /^\/older.*ichieste$/.test(address) ? 9 : { ...body, id: 9 },
  );
  const read = vi.fn(async (address: string, query?: unknown) => {
    const own = Object.keys(reads).find((end) => address.endsWith(end));
    if (own) return reads[own]!(query);
    if (address.endsWith('/parametri')) {
      return { rapporti: [account(1), account(2)], parametri: {}, ...parameters };
    }
    if (address === '/older/auth') return { 'kastrel.hb.ws.auth.auth': {} };
    return /\/(bozze|inviati)$/.test(address) ? [] : {};
  });
  const page = await show(screen, [
    provideRouter([]),
    browserDevice,
    { provide: ActivatedRoute, useValue: { snapshot: { data: { name: state } } } },
    { provide: APP_CONSTS, useValue: { ENV } },
    { provide: STATES, useValue: {} },
    { provide: TextSource, useValue: { load: async () => undefined, loadParts: async () => undefined } },
    {
      provide: NotifyService,
      useValue: { showAlertBozzaSalvata: async () => undefined, showAlertErrore: async () => undefined },
    },
    { provide: BaseApi, useValue: { doGet: read, doPost: write, doPut: write } },
    {
      provide: GlobalServices,
      useValue: {
        prelogin: () => applyPrelogin({}),
        getPostlogin: async () => ({}),
        menuTabs: () => new Set(),
        schemaS44: () => false,
        schemaS55: () => false,
        mostraSaldo: () => true,
        profiloUtente: signal(null),
        imageProfile: signal(''),
      },
    },
    { provide: Profile, useValue: { getProfiloUtente: async () => read('/profili') } },
    {
      provide: Navigation,
      useValue: {
        takeParams: () => given,
        currentState: () => state,
        has: () => false,
        navigateTo: async () => true,
      },
    },
  ]);
  TestBed.inject(RootContext).loggedIn.set(true);
  return { page, read, write };
}
