import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ModalRef } from '@/kit/overlays/modal-ref';

export interface Paper {
  /** Text key. */
  readonly title: string;
  /** HTML from the bank. */
  readonly text?: string;
  readonly tables?: readonly (readonly DetailRow[])[];
}

/** Shows a document about a share. */
@Component({
  selector: 'paper-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IonContent, RichText, ScreenHeader, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <h1>{{ paper.title | translate }}</h1>
      <rich-text [text]="paper.text" />
      @for (table of paper.tables; track $index) {
        <detail-rows [rows]="table" />
      }
    </ion-content>
  `,
})
export class PaperView {
  protected readonly paper = inject<ModalRef<void, Paper>>(ModalRef).parameters;
}
