/*
 * Draws the notice as a header, a centred text with an icon, and a footer with one button. The
 * button only closes the modal through `ModalRef`; what happens next is up to `RestErrorModal`,
 * which waits for the closing and then runs a callback or opens a screen.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { alertCircleOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** The notice of `RestErrorModal`. Its parameter replaces the usual description. */
@Component({
  selector: 'rest-error-view',
  imports: [CoreIcon, IonButton, IonContent, IonFooter, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>{{ 'gestioneErroriRest.titolo' | translate }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ion-padding">
      <core-icon [icon]="icon" />
      <h1>{{ 'gestioneErroriRest.descrizioneErrore.titolo' | translate }}</h1>
      <p>{{ description | translate }}</p>
    </ion-content>
    <ion-footer>
      <ion-toolbar>
        <ion-button expand="block" (click)="modal.closeModal()">
          {{ 'gestioneErroriRest.bottoneTitolo' | translate }}
        </ion-button>
      </ion-toolbar>
    </ion-footer>
  `,
  styles: `
    ion-title,
    core-icon {
      color: var(--kst-negative);
    }
    ion-title,
    ion-content {
      text-align: center;
    }
    core-icon {
      margin-top: 10vh;
      font-size: 3.5rem;
    }
    h1 {
      font-size: var(--kst-text-title);
    }
    p {
      color: var(--kst-ink-soft);
      line-height: 1.45;
    }
    ion-button {
      min-height: var(--kst-tap);
      margin: 8px var(--kst-gap);
    }
  `,
})
export class RestErrorView {
  /**
   * The type arguments say that closing gives no result and that the parameter is an optional
   * text.
   */
  protected readonly modal = inject<ModalRef<void, string | undefined>>(ModalRef);
  /**
   * The template can reach only members of the class, so the imported icon needs a field.
   */
  protected readonly icon = alertCircleOutline;
  /**
   * Read once, when the view is made. The template translates it, and the translate pipe by
   * default shows a key it can't find unchanged, so plain text works as well.
   */
  protected readonly description =
    this.modal.parameters ?? 'gestioneErroriRest.descrizioneErrore.descrizione';
}
