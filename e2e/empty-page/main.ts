// An empty page with the app's frameworks: the baseline for the app's start-up time.
import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { RouterOutlet, provideRouter, withHashLocation } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'app-empty',
  host: { class: 'ion-page' },
  imports: [IonContent],
  template: '<ion-content><h1>Empty</h1></ion-content>',
})
class Empty {}

@Component({
  selector: 'app-root',
  imports: [IonApp, RouterOutlet],
  template: '<ion-app><router-outlet /></ion-app>',
})
class AppRoot {}

bootstrapApplication(AppRoot, {
  providers: [provideRouter([{ path: '**', component: Empty }], withHashLocation()), provideIonicAngular()],
}).catch((error: unknown) => console.error(error));
