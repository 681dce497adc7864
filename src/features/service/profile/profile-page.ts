import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';
import { PROFILE_TABS } from './profile-tabs';

/** Header and tabs that the profile's screens share. */
@Component({
  selector: 'profile-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, ScreenHeader, ScreenTabs, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <div>
        <h1>{{ 'profilo.titolo' | translate }}</h1>
        <screen-tabs label="profilo.titolo" [tabs]="tabs()" />
        <ng-content />
      </div>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    div {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
  `,
})
export class ProfilePage {
  /** Tabs that not every customer has are added once the bank's settings are loaded. */
  protected readonly tabs = signal(PROFILE_TABS.filter(({ isOpen }) => !isOpen));

  constructor() {
    void Promise.all(PROFILE_TABS.map(async ({ isOpen }) => (await isOpen?.()) ?? true)).then((open) =>
      this.tabs.set(PROFILE_TABS.filter((_, index) => open[index])),
    );
  }
}
