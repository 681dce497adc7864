import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { preloginSettings } from '@/core/session/bank-parameters';
import { knownKey } from '@/core/utility/utility';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { OutcomeHeading } from '@/kit/elements/outcome-heading/outcome-heading';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { APPROVAL_SETTINGS } from './approval-settings';
import type { OfferParameters } from './credential-offer';

/** Content of the `CredentialOffer` window: the question, then the success message. */
@Component({
  selector: 'credential-offer-view',
  imports: [AuthErrorMessage, CoreSheet, CoreToggle, IonButton, OutcomeHeading, TranslatePipe],
  templateUrl: 'credential-offer-view.html',
  styles: `
    section {
      padding: 0 var(--kst-gap) var(--kst-gap);
      overflow: auto;
    }

    p {
      margin: 0 0 12px;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      margin-top: var(--kst-gap);
    }

    ion-button {
      flex: 1;
      min-width: fit-content;
    }
  `,
})
export class CredentialOfferView {
  private readonly loading = inject(LoadingService);
  protected readonly modal = inject<ModalRef<void, OfferParameters>>(ModalRef);

  protected readonly canRefuseForGood = preloginSettings(APPROVAL_SETTINGS)().abilitaNonRicordarePiu;
  protected readonly parameters = this.modal.parameters;
  protected readonly title = `fingerprint.initFingerprint${this.parameters.sensor}.titolo`;
  protected readonly question = this.key('initFingerprint');
  protected readonly done = this.key('checkActivation');
  protected readonly hint = knownKey(
    inject(TranslateService),
    `${this.done}.messaggiotouchRegistratoSpecificoSO`,
    'fingerprint.messaggioLogintouchSpecificoSO',
  );
  protected readonly isKept = signal(false);
  protected readonly hasFailed = signal(false);

  protected async keep(): Promise<void> {
    this.hasFailed.set(false);
    try {
      this.isKept.set(await this.loading.during(this.parameters.keep));
    } catch {
      this.hasFailed.set(true);
    }
  }

  private key(step: string): string {
    return `fingerprint.${step}${this.parameters.label}${this.parameters.sensor}`;
  }
}
