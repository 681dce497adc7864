import { Component, input } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { CoreInput } from '@/kit/fields/input/core-input';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { DatiFiscali } from './bonifico';

const taxCode = (code: string | null = '') => new FormControl(code ?? '', { nonNullable: true });

/** Tax codes or VAT numbers of those involved in work with tax relief. */
export class TaxForm extends FormGroup<{
  beneficiario: FormControl<string>;
  amministratore: FormControl<string>;
  ordinanti: FormArray<FormControl<string>>;
}> {
  constructor() {
    super({
      beneficiario: new FormControl('', { nonNullable: true, validators: Validators.required }),
      amministratore: taxCode(),
      ordinanti: new FormArray([taxCode()]),
    });
  }

  /** The holder of the account to debit replaces the first of those who claim the relief. */
  setFirst(code: string): void {
    this.controls.ordinanti.at(0).setValue(code);
  }

  /** Keeps at least one field, because somebody must claim the relief. */
  setOrdinanti([first, ...others]: readonly (string | null)[]): void {
    const { ordinanti } = this.controls;
    ordinanti.clear();
    [first, ...others].forEach((code) => ordinanti.push(taxCode(code)));
  }
}

export function taxRows(dati: DatiFiscali | null | undefined): DetailRow[] {
  return [
    { label: 'bonifico.tipologia.datiFiscali', heading: true },
    { label: 'bonifico.beneficiario.label', value: dati?.beneficiario },
    { label: 'bonifico.amministratore.label', value: dati?.amministratore },
    ...(dati?.ordinanti ?? [])
      .filter(Boolean)
      .map((value, index) => ({ label: index ? '' : 'bonifico.ordinante.label', value })),
  ];
}

// Not OnPush: the template reads the form's controls, which aren't signals.
@Component({
  selector: 'tax-fields',
  imports: [CoreInput, IonButton, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'templates/tax-fields.html',
  styles: `
    :host {
      display: block;
      margin-bottom: var(--kst-gap);
    }

    h2 {
      margin: 24px 0 12px;
      font-size: var(--kst-text);
      font-weight: var(--kst-weight-strong);
    }
  `,
})
export class TaxFields {
  readonly form = input.required<TaxForm>();

  protected add(): void {
    this.form().controls.ordinanti.push(taxCode());
  }

  protected remove(index: number): void {
    this.form().controls.ordinanti.removeAt(index);
    shieldFromSecondTap();
  }
}
