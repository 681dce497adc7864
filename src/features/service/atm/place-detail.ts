import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { callOutline, mailOutline } from 'ionicons/icons';
import { LinkOpener } from '@/device/link-opener';
import { Platform } from '@/device/platform';
import { APP_CONSTS } from '@/core/app-consts';
import { logError } from '@/core/utility/log-error';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { Place } from './place-source';

export interface PlaceParameters extends Place {
  /** Text key of the button that opens the route. */
  readonly way: string;
}

/** Details of a place, with a button that opens the route. */
@Component({
  selector: 'place-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, DetailRows, IonButton, TranslatePipe],
  template: `
    <core-sheet [label]="place.title">
      <div class="content">
        @for (line of place.lines; track $index) {
          <p>{{ line }}</p>
        }
        @if (place.phone; as phone) {
          <button type="button" class="link" (click)="open(('tel:' + phone).replace(blanks, ''))">
            <core-icon [icon]="icons.callOutline" />{{ phone }}
          </button>
        }
        @if (place.email; as email) {
          <button type="button" class="link" (click)="open('mailto:' + email)">
            <core-icon [icon]="icons.mailOutline" />{{ email }}
          </button>
        }
        <detail-rows [rows]="place.rows ?? []" />
      </div>
      <footer>
        <ion-button expand="block" (click)="indicazioniStradali()">{{ place.way | translate }}</ion-button>
      </footer>
    </core-sheet>
  `,
  styles: `
    .content {
      padding: 0 var(--kst-gap);
      overflow: auto;
      overscroll-behavior: contain;
    }

    p {
      margin: 0 0 4px;
    }

    .link {
      display: flex;
    }

    detail-rows {
      margin-top: 8px;
    }

    footer {
      flex: none;
      padding: 8px var(--kst-gap);
      border-top: 1px solid var(--kst-line);
    }
  `,
})
export class PlaceDetail {
  private readonly links = inject(LinkOpener);
  private readonly platform = inject(Platform);
  private readonly map = inject(APP_CONSTS).ENV.MAPPA;

  protected readonly place = inject<ModalRef<void, PlaceParameters>>(ModalRef).parameters;
  protected readonly icons = { callOutline, mailOutline };
  protected readonly blanks = /\s/g;

  /** Opens the route in the phone's maps app; in a browser, on a website. */
  protected indicazioniStradali(): void {
    const { latitude, longitude } = this.place.at;
    const there = `${latitude},${longitude}`;
    const addresses = {
      android: `geo:${there}?q=${there}`,
      ios: `maps:?daddr=${there}`,
      browser: `${this.map.indicazioni}${there}`,
    };
    this.open(addresses[this.platform.kind]);
  }

  protected open(address: string): void {
    this.links.open(address).catch((error: unknown) => logError('An address could not be opened', error));
  }
}
