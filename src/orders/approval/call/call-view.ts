import { ChangeDetectionStrategy, Component, DestroyRef, Signal, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { callOutline } from 'ionicons/icons';
import { LinkOpener } from '@/device/link-opener';
import { GlobalServices } from '@/core/session/global-services';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ValidityMeter } from '@/kit/elements/validity-meter/validity-meter';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { InformazioniAutenticazione } from '../authorisation';
import { dialString } from './dial-string';
import { spokenCode } from './spoken-code';

export interface CallParameters {
  readonly functionName: string;
  readonly info: InformazioniAutenticazione;
  /** The bank calls the customer, instead of the customer calling the bank. */
  readonly isAbroad: boolean;
  readonly timeLeft: Signal<number | undefined>;
  /** The window closes when this settles. */
  readonly answer: Promise<unknown>;
}

/** Shows the number and the codes for an approval by phone call, and how long they remain valid. */
@Component({
  selector: 'call-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, IonButton, TranslatePipe, ValidityMeter],
  templateUrl: 'call-view.html',
  styleUrl: 'call-view.css',
})
export class CallView {
  private readonly links = inject(LinkOpener);
  private readonly settings = inject(GlobalServices).prelogin;

  protected readonly modal = inject<ModalRef<void, CallParameters>>(ModalRef);
  protected readonly info = this.modal.parameters.info;
  protected readonly isAbroad = this.modal.parameters.isAbroad;
  protected readonly secondCode =
    this.info.codiceDaVerificare ?? spokenCode(this.modal.parameters.functionName, this.info);
  protected readonly callIcon = callOutline;

  /** Remaining share of the codes' validity, from 1 down to 0. */
  protected readonly validity = computed(() => {
    const total = this.info.tempoTotale || 100;
    return Math.min(1, Math.max(0, (this.modal.parameters.timeLeft() ?? total) / total));
  });

  constructor() {
    const screen = inject(DestroyRef);
    const close = () => screen.destroyed || this.modal.closeModal();
    this.modal.parameters.answer.then(close, close);
  }

  protected dial(): void {
    void this.links.open(`tel:${encodeURI(dialString(this.info, this.settings())).replaceAll('#', '%23')}`);
  }
}
