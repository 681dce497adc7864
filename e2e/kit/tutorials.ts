import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CustomerAwareness } from '@/unused/awareness/customer-awareness';
import { CustomerAwarenessDot } from '@/unused/awareness/customer-awareness-dot';

/** Tutorials and their hints, which no screen of the app uses. */
@Component({
  selector: 'kit-tutorials',
  imports: [CustomerAwarenessDot, IonButton],
  template: `
    <h2>Tutorial</h2>
    <ion-button id="greet" fill="outline" (click)="greet()">Livia accede</ion-button>
    <customer-awareness-dot code="home_mobile_applicazioni" />
  `,
})
export class KitTutorials {
  private readonly awareness = inject(CustomerAwareness);

  protected greet(): void {
    void this.awareness.saveCustomerAwarenessInfo({
      datiUtente: {
        codiceUtente: '1',
        codiceProdotto: 'default',
        datiPersonali: { descrizione: 'Livia', naturaGiuridica: 'FFF' },
      },
    });
  }
}
