import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';

/** Toggle for sharing the customer's location with the insurance partner. The choice is neither saved nor sent. */
@Component({
  selector: 'instant-insurance-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreToggle, IonContent, ScreenHeader],
  template: `
    <screen-header settingsButton label="instantInsurance.titolo" />
    <ion-content class="ion-padding">
      <core-toggle
        label="instantinsurance.geolocalizzazione"
        tooltip="instantinsurance.tooltipgeolocalizzazione"
      />
    </ion-content>
  `,
})
export class InstantInsuranceSettings {}
