import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { getMese } from './code-texts';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { formCheck } from '@/kit/fields/field/form-check';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { FieldPair } from '@/kit/list/field-pair';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { OrderAmount } from '@/orders/order/order-amount';
import { Instalment, lastDay } from './schedule';

export interface InstalmentsParameters {
  readonly rate: readonly Instalment[];
  /** Months and days of an existing order can't be changed. */
  readonly isChange: boolean;
  /** Each month can have its own amount and day. */
  readonly hasOwnAmounts: boolean;
}

const NO_SUCH_DAY = 'bonificiperiodici.gestioneRate.giornoInesistente';

/** The months in which a standing order pays. Edits a copy, and closes with it when the customer confirms. */
@Component({
  selector: 'instalments-sheet',
  imports: [
    CoreInput,
    CoreSheet,
    CoreToggle,
    FieldPair,
    IonButton,
    OrderAmount,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: 'templates/instalments-sheet.html',
  styles: `
    .months {
      padding: 0 var(--kst-gap);
      overflow: auto;
      overscroll-behavior: contain;
    }

    p {
      margin: 0 0 8px;
      color: var(--kst-ink-soft);
    }

    [role='alert'] {
      color: var(--kst-negative);
    }

    footer {
      flex: none;
      padding: 8px var(--kst-gap);
      border-top: 1px solid var(--kst-line);
    }
  `,
})
export class InstalmentsSheet {
  private readonly isRight = formCheck();
  private readonly translate = inject(TranslateService);
  private readonly modal = inject<ModalRef<readonly Instalment[], InstalmentsParameters>>(ModalRef);

  protected readonly parameters = this.modal.parameters;
  protected readonly messages = { minimumValidation: NO_SUCH_DAY, maximumValidation: NO_SUCH_DAY };
  protected readonly months = this.parameters.rate.map((month) => ({
    name: getMese(month.mese + 1, this.translate),
    lastDay: lastDay(month.mese),
    form: this.formOf(month),
  }));

  /** No month is selected: the order would never pay. */
  protected readonly isEmpty = signal(false);

  protected apply(): void {
    const hasMonth = this.months.some(({ form }) => form.getRawValue().selected);
    this.isEmpty.set(!hasMonth && !this.parameters.isChange);
    if (this.isEmpty()) return;
    const asked = this.parameters.hasOwnAmounts ? this.months.map(({ form }) => form) : [];
    if (!this.isRight(...asked.filter((form) => form.getRawValue().selected))) return;
    this.modal.closeModal(
      this.parameters.rate.map((month, index) => {
        const { selected, giorno, importo } = this.months[index]!.form.getRawValue();
        return { ...month, selected, giorno: Number(giorno), importo };
      }),
    );
  }

  private formOf({ selected, giorno, importo, disabled }: Instalment) {
    const isKept = disabled || this.parameters.isChange;
    return new FormGroup({
      selected: new FormControl({ value: selected, disabled: isKept }, { nonNullable: true }),
      giorno: new FormControl({ value: `${giorno}`, disabled: isKept }, Validators.required),
      importo: new FormControl(importo, Validators.required),
    });
  }
}
