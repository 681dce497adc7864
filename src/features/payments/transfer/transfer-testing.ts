import { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthServices } from '@/orders/approval/auth-services';
import { Navigation } from '@/core/navigation/navigation';
import { LanguageService } from '@/core/texts/language-service';
import { OrderPrefill } from '@/orders/order/order';
import { GlobalServices } from '@/core/session/global-services';
import { SaldoServices } from '@/core/session/saldo-services';
import { Bonifico, Motivazione } from './bonifico';
import { BonificoEsteroServices } from './bonifico-estero-services';
import { TransferBirServices, TransferRicaServices, TransferSepaServices } from './transfer-sepa-services';

export const validate = vi.fn(async (order: Bonifico) => ({ ...order, id: 9 }));

export const account = (id: number) => ({
  id,
  numeroConto: `${id}`,
  intestazione: `Livia ${id}`,
  iban: `IT${id}`,
  codiceFiscale: `CF${id}`,
});

const REASONS: readonly Motivazione[] = [
  { codice: 'ORDI', descrizione: 'Ordinary', naturaMovimento: 'SCT' },
  { codice: 'AFFI', descrizione: 'Rent', naturaMovimento: 'SCT' },
  { codice: 'ORDI', descrizione: 'Instant', naturaMovimento: 'SCI' },
  { codice: 'FISC', descrizione: 'Building', naturaMovimento: 'SCT' },
  { codice: 'FIS2', descrizione: 'Furniture', naturaMovimento: 'SCT' },
  { codice: 'BIRO', descrizione: 'Large', naturaMovimento: 'BIR' },
  { codice: 'BIRI', descrizione: 'House', naturaMovimento: 'BIR' },
];

/** Creates the screen of a transfer without rendering it, for a customer with the accounts 1, 2 and 3. */
export async function openTransfer<T>(
  screen: Type<T>,
  prefill: OrderPrefill = {},
  parametri = {},
  providers: Provider[] = [],
): Promise<T> {
  const client = {
    getParametri: async () => ({
      rapporti: [1, 2, 3].map((id) => ({ rapporto: account(id) })),
      parametri,
      motivazioniPagamento: REASONS,
      rapportiBeneficiario: [8, 7].map((id) => ({ rapporto: account(id) })),
      divise: ['USD', 'GBP'].map((codice) => ({ codice, descrizione: codice })),
      paesiDestinazione: [{ codice: '069', iso: 'US', descrizione: 'United States' }],
    }),
    getInviatiBozze: async () => ({ inviati: [], bozze: [] }),
    validate,
    getDivisa: async (code: string) => (code === 'USD' ? { cambio: 1.25 } : Promise.reject(new Error())),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AuthServices, useValue: { ordine: () => ({ functionName: '', ask: async () => ({}) }) } },
      { provide: GlobalServices, useValue: { prelogin: () => ({}) } },
      { provide: LanguageService, useValue: {} },
      { provide: Navigation, useValue: { takeParams: () => prefill } },
      { provide: SaldoServices, useValue: { getSaldo: async () => ({}) } },
      ...[TransferSepaServices, TransferBirServices, TransferRicaServices, BonificoEsteroServices].map(
        (provide) => ({ provide, useValue: client }),
      ),
      providers,
    ],
  });
  const opened = TestBed.runInInjectionContext(() => new screen());
  await new Promise((resolve) => setTimeout(resolve));
  return opened;
}
