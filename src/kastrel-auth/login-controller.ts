/*
 * Shows a fixed heading inside an Ionic page; the component has no state or logic.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'login-controller',
  host: { class: 'ion-page' },
  imports: [IonContent],
  template: '<ion-content class="ion-padding"><h1>Accedi</h1></ion-content>',
})
export class LoginController {}
