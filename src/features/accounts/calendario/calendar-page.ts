import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ScreenTab, ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';

/** Header and tabs that the calendar's screens share. */
@Component({
  selector: 'calendar-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, ScreenHeader, ScreenTabs, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ 'calendario.titolo' | translate }}</h1>
      <screen-tabs label="calendario.titolo" [tabs]="tabs" />
      <ng-content />
    </ion-content>
  `,
  styles: ':host { display: contents; }',
})
export class CalendarPage {
  protected readonly tabs: readonly ScreenTab[] = [
    { id: 'logged.calendario.appuntamenti', label: 'calendario.menu.appuntamenti' },
    { id: 'logged.calendario.notifiche', label: 'calendario.menu.notifiche' },
  ];
}
