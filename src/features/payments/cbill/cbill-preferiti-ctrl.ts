import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';
import { BillerSearch } from './biller-search';
import { CBILL_TABS } from './cbill-tabs';

/** The customer's favourite billers, and a search to add others. */
@Component({
  selector: 'cbill-preferiti-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [BillerSearch, IonContent, ScreenHeader, ScreenTabs, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'cbill.riepilogo.cbill' | translate }}</h1>
      <screen-tabs label="cbill.riepilogo.cbill" [tabs]="tabs" />
      <p>{{ 'cbill.preferiti.aggiungiRimuoviBillerDallElenco' | translate }}</p>
      <biller-search />
    </ion-content>
  `,
})
export class CBillPreferitiCtrl {
  protected readonly tabs = CBILL_TABS;
}
