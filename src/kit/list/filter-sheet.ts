import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, inject } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreSheet } from '../elements/sheet/core-sheet';
import { formCheck } from '../fields/field/form-check';
import { ModalRef } from '../overlays/modal-ref';
import { StepFooter } from '../elements/step-footer/step-footer';
import type { ListCriteria } from './list-criteria';
import { PeriodFields, PeriodLimits } from './period-fields';

export interface FilterParameters {
  readonly criteria: ListCriteria<FormGroup>;
  readonly limits: PeriodLimits;
  readonly fields: TemplateRef<unknown> | undefined;
}

/** The fields of a `list-filter`. Closes with true when the customer applies valid values. */
@Component({
  selector: 'filter-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IonButton, NgTemplateOutlet, PeriodFields, StepFooter, TranslatePipe],
  template: `
    <core-sheet [label]="texts + '.titolo'">
      <div class="fields">
        @if (criteria.kind.hasPeriod) {
          <period-fields
            [label]="criteria.kind.periodLabel ?? texts + '.periodo'"
            [start]="criteria.period.controls.dataIniziale"
            [end]="criteria.period.controls.dataFinale"
            [limits]="parameters.limits"
          />
        }
        <ng-container [ngTemplateOutlet]="parameters.fields ?? null" />
        <step-footer>
          <ion-button (click)="apply()">{{
            criteria.kind.applyLabel ?? texts + '.applica' | translate
          }}</ion-button>
        </step-footer>
      </div>
    </core-sheet>
  `,
  styles: `
    .fields {
      --padding-start: var(--kst-gap);
      --padding-end: var(--kst-gap);
      /* The sheet itself already has this padding. */
      --ion-safe-area-bottom: 0px;
      padding: 0 var(--kst-gap);
      overflow: auto;
      overscroll-behavior: contain;
      scroll-padding-bottom: 6.5rem;
    }
  `,
})
export class FilterSheet {
  private readonly isRight = formCheck();
  private readonly modal = inject<ModalRef<true, FilterParameters>>(ModalRef);
  protected readonly parameters = this.modal.parameters;
  protected readonly criteria = this.parameters.criteria;
  protected readonly texts = this.criteria.kind.texts;

  protected apply(): void {
    if (this.isRight(this.criteria.form)) this.modal.closeModal(true);
  }
}
