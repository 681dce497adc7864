// Every control of the UI kit in its states, on one page: `npx ng serve kit`. #en shows it in English.
import { Component, inject, signal } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { forkJoin, from, map } from 'rxjs';
import { appConsts } from '../../src/app-consts';
import { browserDevice } from '../../src/device/browser/browser-device';
import { APP_CONSTS } from '../../src/kastrel-core/app-consts';
import { STATES } from '../../src/kastrel-core/navigation/states';
import { KitApproval, providers, RECORDS, ROWS } from './approval';
import { AuthDispositive } from '../../src/kastrel-core/authorisation/auth-dispositive';
import { DetailRows } from '../../src/kastrel-core/components/rows/detail-rows';
import { OutcomeHeading } from '../../src/kastrel-core/outcome/outcome-heading';
import { PulsantiAzione } from '../../src/kastrel-core/outcome/pulsanti-azione';
import { WizardErrorStep } from '../../src/kastrel-core/wizard/wizard-error-step';
import { KstStep, KstWizard } from '../../src/kastrel-core/wizard/kst-wizard';
import { provideIonic } from '../../src/kastrel-core/overlays/provide-ionic';
import { RootContext } from '../../src/kastrel-core/root-context';

const PARTS = ['kastrel-generic'];
const language = location.hash.slice(1, 3) || 'it';
document.documentElement.lang = language;

/** The texts of the kit, read as they stand in the assets. */
class KitTexts implements TranslateLoader {
  getTranslation(lang: string) {
    const read = (part: string) =>
      fetch(`assets/main/i18n/${lang}/${part}.${lang}.json`).then((answer) =>
        answer.ok ? answer.json() : {},
      );
    return forkJoin(PARTS.map((part) => from(read(part)))).pipe(map((texts) => Object.assign({}, ...texts)));
  }
}


@Component({
  selector: 'app-root',
  imports: [WizardErrorStep, IonApp, IonContent, KitApproval, KstWizard, KstStep, AuthDispositive, DetailRows, OutcomeHeading, PulsantiAzione],
  providers,
  template: `
    <ion-app>
      <ion-content class="ion-padding">
        @if (n === 'all') { <kit-approval /> }
        @else if (n === 'ko') { <kst-wizard name="x"><ng-template kstStep="a"><wizard-error-step /></ng-template></kst-wizard> }
        @else if (n === 'ok') {
          <kst-wizard name="x"><ng-template kstStep="a"><outcome-heading subtitle="250,00 € a Lucia Moretti" />
          <detail-rows [rows]="rows" />
          <pulsanti-azione operazione="BONIFICOSEPA" ripeti [object]="{}" /></ng-template></kst-wizard>
        } @else {
          <kst-wizard name="x"><ng-template kstStep="a"><h1>Riepilogo</h1>
          <detail-rows [rows]="rows" />
          @if (long) { <detail-rows [rows]="many" /> }
          <auth-dispositive [info]="info" [error]="error()" (approved)="show($event)" (back)="error.set('indietro')"/></ng-template></kst-wizard>
        }
      </ion-content>
    </ion-app>
  `,
})
class Kit {
  n = location.hash.split('/')[1] ?? 'all';
  long = location.hash.endsWith('long');
  info = RECORDS[+this.n]!;
  rows = ROWS;
  many = Array.from({length: 14}, (_, i) => ({label: 'Riga ' + i, value: 'valore ' + i}));
  error = signal('');
  constructor() { inject(RootContext).loggedIn.set(true); }
  show(a: unknown) { this.error.set(JSON.stringify(a)); }
}

bootstrapApplication(Kit, {
  providers: [
    provideIonic({ mode: 'md' }),
    browserDevice,
    { provide: APP_CONSTS, useValue: appConsts },
    { provide: STATES, useValue: {} },
    provideTranslateService({
      lang: language,
      loader: { provide: TranslateLoader, useClass: KitTexts },
    }),
  ],
}).catch((error: unknown) => console.error(error));
