import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';

/**
 * Bank, branch and number of an Italian account, for a customer who doesn't know its IBAN. Texts, because they can
 * start with zeros.
 */
export interface Coordinates {
  readonly abi: string;
  readonly cab: string;
  readonly account: string;
}

@Injectable({ providedIn: 'root' })
export class IbanCalculatorService {
  private readonly modals = inject(ModalService);
  private readonly rest = inject(BaseApi);

  /** Resolves with the IBAN of the account that the customer enters, or undefined if they cancel. */
  async openIbanCalculator(): Promise<string | undefined> {
    const calculator = () => import('./iban-calculator').then((m) => m.IbanCalculator);
    return (await this.modals.show<string>(calculator, undefined, SHEET)) ?? undefined;
  }

  calcola(coordinates: Coordinates): Promise<string> {
    const { account, abi, cab } = coordinates;
    const path = [account, abi, cab].map(encodeURIComponent).join('/');
    return this.rest.doGet(`${KDM_CONSTS.ABI_USER_URL_PREFIX}/calcolaiban/${path}`, { ...coordinates });
  }
}
