/*
 * Shows a button labelled by its function code; a click passes the code and the data to
 * `OperationHelper`, then closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { OperationHelper } from './operation-helper';

/** Button that opens the order with this function code, and closes the modal around it. */
@Component({
  selector: 'button-operation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, TranslatePipe],
  template: `
    <ion-button expand="block" (click)="open()">{{ 'GENERIC.OPS.' + operationKey() | translate }}</ion-button>
  `,
})
export class ButtonOperation {
  /**
   * Also the end of the label's text key, under `GENERIC.OPS`.
   */
  readonly operationKey = input.required<string>();
  readonly payloadData = input<Readonly<Record<string, unknown>>>({});

  private readonly helper = inject(OperationHelper);
  /**
   * Null when the button stands outside a modal; then there is nothing to close.
   */
  private readonly modal = inject(ModalRef, { optional: true });

  protected open(): void {
    this.helper.execOperation(this.operationKey(), this.payloadData());
    this.modal?.closeModal();
  }
}
