import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { closeCircleOutline, timeOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { AdeguataVerifica } from './adeguata-verifica';

/** A double tap on the first page's button would also close the second page, before the customer has seen it. */
const DOUBLE_TAP_MS = 400;

/**
 * Asks the customer to update their data at the bank: first a letter, then the list of accounts concerned. There is no
 * close icon: the customer taps the button on both pages, or uses the phone's back button.
 */
@Component({
  selector: 'modal-rapporti-adv',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonButton, IonContent, TranslatePipe],
  templateUrl: 'templates/modal-rapporti-adv.html',
  styleUrl: 'templates/modal-rapporti-adv.css',
})
export class ModalRapportiADV {
  private readonly modal = inject<ModalRef<void, AdeguataVerifica>>(ModalRef);

  protected readonly showsAccounts = signal(false);
  private shownAt = 0;
  protected readonly icons = { closeCircleOutline, timeOutline };
  protected readonly disabilitaRapporti = this.modal.parameters.disabilitaRapporti;
  protected readonly groups = [
    { title: 'adeguataVerifica.ContiCorrenti', rows: this.modal.parameters.ContiCorrenti },
    { title: 'adeguataVerifica.TitoliEFondi', rows: this.modal.parameters.TitoliFondi },
  ].filter(({ rows }) => rows.length);

  protected NextStepADV({ timeStamp }: Event): void {
    if (!this.showsAccounts()) {
      this.showsAccounts.set(true);
      this.shownAt = timeStamp;
    } else if (timeStamp - this.shownAt > DOUBLE_TAP_MS) {
      this.modal.closeModal();
    }
  }
}
