import { Type } from '@angular/core';
import { provideRouter } from '@angular/router';
import { browserDevice } from '@/device/browser/browser-device';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { GlobalServices } from '@/core/session/global-services';
import { applyPrelogin } from '@/core/session/prelogin-settings';
import { Profile } from '@/core/session/profile';
import { TextSource } from '@/core/texts/text-source';
import { show } from '@/kit/fields/field/field-testing';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OrderPrefill } from './order';

const account = (id: number) => ({ rapporto: { id, numeroConto: `${id}`, intestazione: 'Livia' } });

interface Answers {
  /** Of the order, besides the accounts 1 and 2. */
  readonly parameters?: object;
  readonly prefill?: OrderPrefill;
  /** By the end of an address. */
  readonly reads?: Readonly<Record<string, (query: unknown) => unknown>>;
}

/** The screen of an order in front of a server that checks and keeps whatever is sent, under the number 9. */
export async function openOrder<T>(screen: Type<T>, { parameters, prefill = {}, reads = {} }: Answers) {
  const write = vi.fn(async (_address: string, body: object) => ({ ...body, id: 9 }) as object);
  const read = vi.fn(async (address: string, query?: unknown) => {
    const own = Object.keys(reads).find((end) => address.endsWith(end));
    if (own) return reads[own]!(query);
    if (address.endsWith('/parametri')) {
      return { rapporti: [account(1), account(2)], parametri: {}, ...parameters };
    }
    return /\/(bozze|inviati)$/.test(address) ? [] : {};
  });
  const page = await show(screen, [
    provideRouter([]),
    browserDevice,
    { provide: APP_CONSTS, useValue: { ENV: {} } },
    { provide: STATES, useValue: {} },
    { provide: TextSource, useValue: { load: async () => undefined, loadParts: async () => undefined } },
    { provide: NotifyService, useValue: { showAlertBozzaSalvata: async () => undefined } },
    { provide: BaseApi, useValue: { doGet: read, doPost: write, doPut: write } },
    {
      provide: GlobalServices,
      useValue: {
        prelogin: () => applyPrelogin({}),
        menuTabs: () => new Set(),
        schemaS44: () => false,
        schemaS55: () => false,
        mostraSaldo: () => true,
      },
    },
    { provide: Profile, useValue: { getProfiloUtente: async () => read('/profili') } },
    {
      provide: Navigation,
      useValue: { takeParams: () => prefill, currentState: () => '', has: () => false },
    },
  ]);
  return { page, read, write };
}
