import { Injectable, inject } from '@angular/core';
import { SHEET } from '../../kastrel-kit/elements/sheet/sheet';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { rejectBody } from '../../kastrel-core/http/failure';
import { KDM_CONSTS } from '../../kastrel-core/http/kdm-consts';
import { ModalService } from '../../kastrel-kit/overlays/modal-service';
import { Contatto } from './contatto';

/** The customer's address book of beneficiaries. */
@Injectable({ providedIn: 'root' })
export class RubricaServices {
  private readonly cache = inject(CacheService);
  private readonly modals = inject(ModalService);
  private readonly rest = inject(BaseApi);

  getContatti(): Promise<readonly Contatto[]> {
    return this.cache.getCached('RubricaServices_getContatti', () =>
      this.rest.doGet<Contatto[]>(`${KDM_CONSTS.ABI_USER_URL_PREFIX}/contatti`).catch(rejectBody),
    );
  }

  /** Resolves with the contact that the customer picks, or with nothing. */
  async openAddressBook(): Promise<Contatto | undefined> {
    const picker = () => import('./contact-picker').then((m) => m.ContactPicker);
    return (await this.modals.show<Contatto>(picker, undefined, SHEET)) ?? undefined;
  }
}
