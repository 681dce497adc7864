import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';

/** What a customer may know of an Italian account in the place of its IBAN. All of it is text: zeros lead. */
export interface Coordinates {
  readonly abi: string;
  readonly cab: string;
  readonly account: string;
}

@Injectable({ providedIn: 'root' })
export class IbanCalculatorService {
  private readonly modals = inject(ModalService);
  private readonly rest = inject(BaseApi);

  /** Resolves with the IBAN of the coordinates that the user types, or with nothing. */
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
