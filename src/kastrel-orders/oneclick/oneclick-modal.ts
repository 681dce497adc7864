/*
 * Lets the customer approve a saved one-click operation and then swaps the approval form for the
 * outcome. The parameters from `ModalRef` start the approval, which supplies the form with its
 * credential info and its refusal text. A confirmed credential goes through `approval.send()` to
 * the service, and only a truthy result sets `done` and tells the opener.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthDispositive } from '../approval/auth-dispositive';
import { AuthServices } from '../approval/auth-services';
import type { Approval, InformazioniAutenticazione } from '../approval/authorisation';
import { OperationApproval } from '../approval/operation-approval';
import { OutcomeHeading } from '../../kastrel-kit/elements/outcome-heading/outcome-heading';
import { ModalRef } from '../../kastrel-kit/overlays/modal-ref';
import { ScreenHeader } from '../../kastrel-kit/elements/screen-header/screen-header';

/**
 * Used both by the approval form and by the service call, which must name the same function.
 */
const FUNCTION = 'ONECLICK';

export interface OneclickParameters {
  /** The saved operation. */
  readonly id: string | number;
  /** The credential that its authorisation needs. */
  readonly info: InformazioniAutenticazione;
  /**
   * Called after a successful authorisation, while the modal is still open on its outcome; a
   * refused try does not call it.
   */
  readonly authorised: () => void;
}

/** The customer authorises an order just saved as a one-click operation, and sees that it is done. */
@Component({
  selector: 'oneclick-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AuthDispositive, IonContent, OutcomeHeading, ScreenHeader, TranslatePipe],
  template: `
    <screen-header label="generic.esito" />
    <ion-content class="ion-padding">
      @if (done()) {
        <outcome-heading />
      } @else {
        <h1>{{ 'generic.operazioniOneClick.inserimento.titolo' | translate }}</h1>
        <auth-dispositive
          [functionName]="functionName"
          [operationId]="parameters.id"
          [info]="approval.info()"
          [error]="approval.refusal()"
          koLabel=""
          (approved)="confirmRequest($event)"
        />
      }
    </ion-content>
  `,
  styles: `
    h1 {
      font-size: 1.25rem;
      white-space: pre-line;
    }
  `,
})
export class OneclickModal {
  private readonly services = inject(AuthServices);

  protected readonly functionName = FUNCTION;
  protected readonly parameters = inject<ModalRef<void, OneclickParameters>>(ModalRef).parameters;
  protected readonly approval = new OperationApproval<unknown>();
  /**
   * Goes from false to true once and is never set back, so the approval form does not return after
   * success.
   */
  protected readonly done = signal(false);

  constructor() {
    // The credential info is already in the parameters, so the approval starts here, before the
    // template first reads `approval.info()`.
    this.approval.start(this.parameters.info);
  }

  /**
   * Passes the service call to `send()` as a callback, so the approval decides which credential
   * the call gets.
   */
  protected async confirmRequest(approval: Approval<unknown>): Promise<void> {
    const esito = await this.approval.send(approval, (credential) =>
      this.services.autorizzaDispositiva(FUNCTION, this.parameters.id, credential),
    );
    // Without a result `done` stays false: the form remains, shows `approval.refusal()`, and can
    // be submitted again.
    if (esito) {
      this.done.set(true);
      this.parameters.authorised();
    }
  }
}
