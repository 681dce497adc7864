import { Component, inject } from '@angular/core';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { Biller } from './cbill';
import { BillerSearch } from './biller-search';

/** Sheet with the search for billers. Closes with the biller that the customer picks. */
@Component({
  selector: 'biller-sheet',
  imports: [BillerSearch, CoreSheet],
  template: `
    <core-sheet label="cbill.form.ricercaBiller" full>
      <div><biller-search pickable (picked)="modal.closeModal($event)" /></div>
    </core-sheet>
  `,
  styles: `
    div {
      flex: 1;
      overflow-y: auto;
      padding: 0 var(--kst-gap) var(--kst-gap);
    }
  `,
})
export class BillerSheet {
  protected readonly modal = inject<ModalRef<Biller>>(ModalRef);
}
