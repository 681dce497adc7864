import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { searchOutline } from 'ionicons/icons';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { formCheck } from '@/kit/fields/field/form-check';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { F24Row, FLAGS, Flag, Sezione } from './f24';
import { readRow } from './f24-form';
import { F24Searches } from './f24-searches';

export const SECTIONS = ['ER', 'RG', 'EL'] as const satisfies readonly Sezione[];

const flag = (value: boolean): Flag => (value ? 'S' : 'N');

/** Edits one tax of the form. Works on a copy, and closes with it when the customer confirms. */
@Component({
  selector: 'f24-row-editor',
  imports: [CoreInput, CoreSelect, CoreSheet, CoreToggle, IonButton, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'templates/f24-row-editor.html',
  styles: `
    form {
      overflow-y: auto;
      padding: 0 var(--kst-gap) var(--kst-gap);
    }

    h2 {
      margin: 0 0 4px;
      font-size: inherit;
    }
  `,
})
export class F24RowEditor {
  private readonly isRight = formCheck();
  private readonly searches = inject(F24Searches);
  private readonly translate = inject(TranslateService);
  private readonly modal = inject<ModalRef<F24Row, F24Row | undefined>>(ModalRef);

  protected readonly row = this.modal.parameters;
  protected readonly flags = FLAGS;
  protected readonly icon = searchOutline;
  protected readonly sections: readonly SelectOption[] = SECTIONS.map((id) => ({
    id,
    label: this.translate.instant(`f24.sezioni.${id}`),
  }));

  protected readonly form = this.formOf(readRow(this.row ?? {}));
  /** The section decides which codes can be looked up. */
  protected readonly section = toSignal(this.form.controls.sezione.valueChanges, {
    initialValue: this.form.controls.sezione.value,
  });

  constructor() {
    this.allowCodes();
    this.form.controls.sezione.valueChanges.subscribe(() => this.allowCodes());
    this.form.controls.codiceTributo.valueChanges.subscribe(() => this.allowCodes());
  }

  protected findTax(): void {
    void this.searches.fill(this.form.controls.codiceTributo, this.section()!.id as Sezione);
  }

  protected findTown(): void {
    void this.searches.fill(this.form.controls.codiceEnte, 'ricercaCodConcComuni');
  }

  protected confirm(): void {
    if (!this.isRight(this.form)) return;
    const row = this.form.getRawValue();
    this.modal.closeModal(
      readRow({
        ...row,
        sezione: row.sezione?.id as Sezione,
        numeroImmobili: Number(row.numeroImmobili),
        annoRiferimento: Number(row.annoRiferimento),
        ravvedimento: flag(row.ravvedimento),
        acconto: flag(row.acconto),
        immobiliVariati: flag(row.immobiliVariati),
        saldo: flag(row.saldo),
      }),
    );
  }

  /** The code of the tax needs a section, and the authority's code needs the code of the tax. */
  private allowCodes(): void {
    const { sezione, codiceTributo, codiceEnte } = this.form.controls;
    const allow = (control: FormControl, isAllowed: boolean) =>
      control.enabled !== isAllowed && control[isAllowed ? 'enable' : 'disable']({ emitEvent: false });
    allow(codiceTributo, !!sezione.value);
    allow(codiceEnte, !!sezione.value && !!codiceTributo.value);
  }

  private formOf(row: F24Row) {
    const text = (value: string | number | null | undefined) => new FormControl(value ? `${value}` : '');
    const amount = (value: F24Row['detrazione']) => new FormControl(Number(value) || null);
    const isOn = (value: Flag) => new FormControl(value === 'S', { nonNullable: true });
    return new FormGroup({
      sezione: new FormControl(this.sections.find(({ id }) => id === row.sezione) ?? null),
      codiceTributo: text(row.codiceTributo),
      codiceEnte: text(row.codiceEnte),
      ravvedimento: isOn(row.ravvedimento),
      acconto: isOn(row.acconto),
      immobiliVariati: isOn(row.immobiliVariati),
      saldo: isOn(row.saldo),
      numeroImmobili: text(row.numeroImmobili),
      rateazione: text(row.rateazione),
      annoRiferimento: text(row.annoRiferimento),
      detrazione: amount(row.detrazione),
      importoDebito: amount(row.importoDebito),
      importoCredito: amount(row.importoCredito),
    });
  }
}
