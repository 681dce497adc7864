import { Component, effect, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslateService } from '@ngx-translate/core';
import { LogoHeader } from './logo-header';
import { ModalRef } from './modal-ref';

/** Only shown if no texts could be loaded, so its own text can't be a key. */
@Component({
  selector: 'modal-message-service-unavailable',
  host: { '(document:ionModalDidPresent)': 'isOpen.set(true)' },
  imports: [IonContent, LogoHeader],
  template: `
    <logo-header />
    <ion-content>
      <p lang="it">
        Al momento non è possibile contattare i servizi di rete. Ti preghiamo di controllare che la tua
        connessione di rete sia attiva. In caso affermativo si consiglia di chiudere l'applicazione, attendere
        qualche minuto e riprovare nuovamente ad effettuare l'accesso.
      </p>
    </ion-content>
  `,
  styles: 'p { margin: var(--kst-gap); }',
})
export class ModalMessageServiceUnavailable {
  /** The modal can't be closed before it has opened. */
  protected readonly isOpen = signal(false);

  constructor() {
    const modal = inject(ModalRef);
    const language = inject(TranslateService).currentLang;
    effect(() => this.isOpen() && language() && modal.closeModal());
  }
}
