import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { cardOutline } from 'ionicons/icons';
import { PreloginLoad } from '@/access/auth/prelogin-load';
import { preloginSettings } from '@/core/session/bank-parameters';
import { json } from '@/core/session/parameters';
import { PhoneNumbers } from '@/domain/bank-contacts/phone-numbers';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';

interface BlockNumber {
  /** Name of the file with a picture of the card. */
  readonly image?: string;
  readonly label: string;
  readonly number: string;
}

/** Phone numbers to call about a lost or stolen card, by kind of card. */
@Component({
  selector: 'blocco-carte-controller',
  host: { class: 'ion-page' },
  imports: [IonContent, PhoneNumbers, ScreenHeader, TranslatePipe],
  template: `
    <screen-header label="bloccoCarte.titolo" />
    <ion-content class="ion-padding">
      @if (cards().length) {
        <p>{{ 'bloccoCarte.istruzioni' | translate }}</p>
      }
      <phone-numbers
        [emptyText]="load.isAnswered() ? 'bloccoCarte.nessunaCartaTrovata' : 'generic.elenco.nonDisponibile'"
        [numbers]="cards()"
      />
    </ion-content>
  `,
})
export class BloccoCarteController {
  protected readonly load = inject(PreloginLoad);
  private readonly settings = preloginSettings({
    bloccoCarte: json<readonly BlockNumber[]>('PRELOGIN.BLOCCO_CARTE', []),
  });

  protected readonly cards = computed(() =>
    this.settings().bloccoCarte.map(({ image, label, number }) => ({
      label,
      number,
      icon: cardOutline,
      picture: image && `images/carte/${image}`,
    })),
  );
}
