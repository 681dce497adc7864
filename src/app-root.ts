import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { LoadingOverlay } from '@/kit/overlays/loading-overlay';

@Component({
  selector: 'app-root',
  imports: [IonApp, LoadingOverlay, RouterOutlet],
  // Ionic uses this id to hide the page from screen readers while a modal is open.
  template: `
    <ion-app>
      <div id="ion-view-container-root"><router-outlet /></div>
      <loading-overlay />
    </ion-app>
  `,
  styles: '#ion-view-container-root { display: contents; }',
})
export class AppRoot {}
