import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LogoHeader } from './logo-header';

/** Shown exactly when there are no texts at all: its own is therefore no key. */
@Component({
  selector: 'modal-message-service-unavailable',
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
export class ModalMessageServiceUnavailable {}
