import { Injectable, inject } from '@angular/core';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';

/** One of the IBANs of a beneficiary. */
export interface IbanChoice {
  readonly iban: string;
  readonly isDefault?: boolean;
}

@Injectable({ providedIn: 'root' })
export class IbanServices {
  private readonly modals = inject(ModalService);

  /** Resolves with undefined when the customer chooses none: the current IBAN stays. */
  async selezionaAltroIban(lista: readonly IbanChoice[]): Promise<string | undefined> {
    const list = () => import('./seleziona-altro-iban').then((m) => m.SelezionaAltroIban);
    return (await this.modals.show<string>(list, lista, SHEET)) ?? undefined;
  }
}
