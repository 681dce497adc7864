import { TestBed } from '@angular/core/testing';
import { BaseApi } from '../http/base-api';
import { LoadingService } from '../async/loading-service';
import { Rapporto, Saldo } from './types';
import { SaldoServices } from './saldo-services';

describe('SaldoServices', () => {
  it('reads each balance once, and returns the earlier one if the read fails', async () => {
    const balance = (saldoDisponibile: number) => ({ divisa: 'EUR', saldoDisponibile }) as Saldo;
    const account = (id: number) => ({ id, saldo: balance(1) }) as Rapporto;
    const doGet = vi.fn((address: string) =>
      address.endsWith('/7') ? Promise.reject(new Error('500')) : Promise.resolve(balance(100)),
    );
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseApi, useValue: { doGet } },
        { provide: LoadingService, useValue: { during: (work: Promise<unknown>) => work } },
      ],
    });
    const services = TestBed.inject(SaldoServices);

    expect(await services.aggiornaSaldo(account(42))).toEqual(balance(100));
    expect(await services.getSaldo(42)).toEqual(balance(100));
    expect(doGet).toHaveBeenCalledTimes(1);
    expect(await services.aggiornaSaldo(account(7))).toEqual(balance(1));
  });
});
