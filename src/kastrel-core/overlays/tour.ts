/*
 * Holds what the tour's template works with: the slides from the prelogin settings, the picture
 * set for the platform and the modal it is shown in. Slides and picture set are chosen once, at
 * creation.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOutline } from 'ionicons/icons';
import { Platform } from '../../device/platform';
import { CoreIcon } from '../components/icon/core-icon';
import { Slide, SlideBox } from '../components/slide-box/slide-box';
import { DynamicBaseUrl } from '../resources/dynamic-base-url';
import { GlobalServices } from '../session/global-services';
import { LogoHeader } from './logo-header';
import { ModalRef } from './modal-ref';

/** A welcome and the bank's slides. Closes with true when the user has reached the end and begins. */
@Component({
  selector: 'kst-tour',
  imports: [CoreIcon, DynamicBaseUrl, IonButton, IonContent, LogoHeader, Slide, SlideBox, TranslatePipe],
  templateUrl: 'tour.html',
  styleUrl: 'tour.css',
})
export class Tour {
  protected readonly modal = inject<ModalRef<true>>(ModalRef);
  /**
   * Starts as false for each new instance of the tour.
   */
  protected readonly tourAttivo = signal(false);
  /**
   * Read outside a `computed`: settings that arrive later do not change a tour already open.
   */
  protected readonly slides = inject(GlobalServices).prelogin().tourPrelogin;
  /**
   * Every kind but 'ios' gets the 'android' pictures.
   */
  protected readonly pictures = inject(Platform).kind === 'ios' ? 'ios' : 'android';
  protected readonly closeIcon = closeOutline;
}
