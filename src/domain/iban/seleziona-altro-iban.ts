import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { inFours } from '@/kit/fields/iban/in-fours';
import type { IbanChoice } from './iban-services';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** Lets the customer choose one of a beneficiary's IBANs. */
@Component({
  selector: 'seleziona-altro-iban',
  imports: [CoreSheet, TranslatePipe],
  template: `
    <core-sheet label="bonifico.selezionaIban">
      <ul>
        @for (item of modal.parameters; track item.iban) {
          <li>
            <button type="button" (click)="modal.closeModal(item.iban)">
              {{ inFours(item.iban) }}
              @if (item.isDefault) {
                <small>{{ 'rubrica.form.ibanDefault' | translate }}</small>
              }
            </button>
          </li>
        }
      </ul>
    </core-sheet>
  `,
  styleUrl: 'seleziona-altro-iban.css',
})
export class SelezionaAltroIban {
  protected readonly inFours = inFours;
  protected readonly modal = inject<ModalRef<string, readonly IbanChoice[]>>(ModalRef);
}
