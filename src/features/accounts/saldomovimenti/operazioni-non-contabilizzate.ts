import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AccountRows } from '@/kit/elements/rows/account-rows';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** Shows operations that aren't booked yet. The caller passes the rows as the modal's parameter. */
@Component({
  selector: 'operazioni-non-contabilizzate',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountRows, CoreSheet],
  template: `
    <core-sheet label="saldomovimenti.operazioniNonContabilizzate">
      <div><account-rows [rows]="rows" /></div>
    </core-sheet>
  `,
  styles: `
    div {
      padding: 0 var(--kst-gap);
      overflow: auto;
    }
  `,
})
export class OperazioniNonContabilizzate {
  protected readonly rows = inject<ModalRef<void, readonly DetailRow[]>>(ModalRef).parameters;
}
