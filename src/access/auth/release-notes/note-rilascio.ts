import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { DynamicBaseUrl } from '@/kit/elements/dynamic-base-url/dynamic-base-url';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** The release notes of a version. Closes with true if the customer doesn't want to see them again. */
@Component({
  selector: 'note-rilascio',
  imports: [DynamicBaseUrl, IonButton, IonContent, RichText, TranslatePipe],
  templateUrl: 'note-rilascio.html',
  styleUrl: 'note-rilascio.css',
})
export class NoteRilascio {
  protected readonly modal =
    inject<ModalRef<boolean, { readonly version: string; readonly note: string }>>(ModalRef);
}
