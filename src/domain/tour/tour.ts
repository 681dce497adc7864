import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOutline } from 'ionicons/icons';
import { Platform } from '@/device/platform';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { Slide, SlideBox } from '@/kit/elements/slide-box/slide-box';
import { DynamicBaseUrl } from '@/kit/elements/dynamic-base-url/dynamic-base-url';
import { preloginSettings } from '@/core/session/bank-parameters';
import { LogoHeader } from '@/kit/overlays/logo-header';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { TOUR_SETTINGS } from './tour-settings';
import { TourSlide } from './tour-slide';

/** A welcome and the bank's slides. Closes with true when the customer has reached the end and starts using the app. */
@Component({
  selector: 'kst-tour',
  imports: [
    CoreIcon,
    DynamicBaseUrl,
    IonButton,
    IonContent,
    LogoHeader,
    Slide,
    SlideBox,
    TourSlide,
    TranslatePipe,
  ],
  templateUrl: 'tour.html',
  styleUrl: 'tour.css',
})
export class Tour {
  protected readonly modal = inject<ModalRef<true>>(ModalRef);
  protected readonly tourAttivo = signal(false);
  protected readonly slides = preloginSettings(TOUR_SETTINGS)().tourPrelogin;
  protected readonly pictures = inject(Platform).kind === 'ios' ? 'ios' : 'android';
  protected readonly closeIcon = closeOutline;
}
