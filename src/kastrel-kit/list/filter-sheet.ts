import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, TemplateRef, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreSheet } from '../elements/sheet/core-sheet';
import { ModalRef } from '../overlays/modal-ref';

export interface FilterParameters {
  readonly texts: string;
  readonly form: AbstractControl;
  readonly fields: TemplateRef<unknown>;
  /** The filter goes with its list. */
  readonly list: DestroyRef;
}

/** The fields of a `list-filter`. It closes with true when they are applied, which takes values that can be read. */
@Component({
  selector: 'filter-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IonButton, NgTemplateOutlet, TranslatePipe],
  template: `
    <core-sheet [label]="parameters.texts + '.titolo'">
      <div class="fields"><ng-container [ngTemplateOutlet]="parameters.fields" /></div>
      <footer>
        <ion-button expand="block" (click)="apply()">{{
          parameters.texts + '.applica' | translate
        }}</ion-button>
      </footer>
    </core-sheet>
  `,
  styles: `
    .fields {
      padding: 0 var(--kst-gap);
      overflow: auto;
      overscroll-behavior: contain;
    }

    footer {
      flex: none;
      padding: 8px var(--kst-gap);
      border-top: 1px solid var(--kst-line);
    }
  `,
})
export class FilterSheet {
  private readonly modal = inject<ModalRef<true, FilterParameters>>(ModalRef);
  protected readonly parameters = this.modal.parameters;

  constructor() {
    this.parameters.list.onDestroy(() => this.modal.closeModal());
  }

  protected apply(): void {
    const { form } = this.parameters;
    form.markAllAsTouched();
    if (form.valid) {
      this.modal.closeModal(true);
    }
  }
}
