import { Injectable, inject } from '@angular/core';
import { rejectBody } from '@/core/http/failure';
import { onlyList } from '@/core/http/only-list';
import { Profile } from '@/core/session/profile';
import { OrderClient } from '@/orders/order/order-client';
import { Riba, RibaOrder, RibaParameters } from './riba';

@Injectable({ providedIn: 'root' })
export class RibaServices extends OrderClient<RibaParameters, RibaOrder> {
  private readonly profile = inject(Profile);

  constructor() {
    super('RibaServices', '/riba');
  }

  override async getParametri(): Promise<RibaParameters> {
    const [parameters, { datiUtente }] = await Promise.all([
      super.getParametri(),
      this.profile.getProfiloUtente(),
    ]);
    return { ...parameters, codiceFiscale: datiUtente.datiPersonali.codiceFiscale };
  }

  /** Receipts due for a tax code or VAT number, to be paid from this account. */
  getRiba(account: number, codiceFiscale: string): Promise<readonly Riba[]> {
    const query = { codiceFiscale };
    return this.cache.getCached(
      'RibaServices_getRiba',
      () => onlyList(this.rest.doGet<Riba[]>(`${this.path}/elenco/${account}`, query)).catch(rejectBody),
      query,
      account,
    );
  }

  override async validate({ codiceRapporto, listAvvisiRest, condivisione }: RibaOrder): Promise<RibaOrder> {
    const checked = await super.validate({ codiceRapporto, listAvvisiRest, condivisione });
    return { ...checked, id: checked?.numElementi };
  }
}
