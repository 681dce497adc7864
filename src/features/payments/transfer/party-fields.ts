import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { CoreInput } from '@/kit/fields/input/core-input';
import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Parte } from './bonifico';

/** `text` is the field's name in the text keys. */
const FIELDS: readonly { readonly name: keyof Parte; readonly text: string; readonly length: number }[] = [
  { name: 'intestazione', text: 'intestatario', length: 70 },
  { name: 'indirizzo', text: 'indirizzo', length: 100 },
  { name: 'comune', text: 'comune', length: 100 },
  { name: 'cap', text: 'cap', length: 5 },
  { name: 'provincia', text: 'provincia', length: 2 },
  { name: 'paese', text: 'paese', length: 2 },
];

export function partyControls() {
  return new FormGroup({
    intestazione: new FormControl(''),
    indirizzo: new FormControl(''),
    comune: new FormControl(''),
    cap: new FormControl(''),
    provincia: new FormControl(''),
    paese: new FormControl(''),
  });
}

/** A heading, and rows with the filled fields of somebody named in a transfer. */
export function partyRows(heading: string, texts: string, party: Parte | null | undefined): DetailRow[] {
  const rows = FIELDS.filter(({ name }) => party?.[name]).map(({ name, text }) => ({
    label: `${texts}.${text}.label`,
    value: party?.[name],
  }));
  return rows.length ? [{ label: heading, heading: true }, ...rows] : [];
}

/** Name and address of somebody besides payer and payee. All fields are optional. */
@Component({
  selector: 'party-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, CoreInput, ReactiveFormsModule],
  template: `
    <collapse-container [label]="texts() + '.label'">
      <ng-container [formGroup]="group()">
        @for (field of fields; track field.name) {
          <core-input
            [texts]="texts() + '.' + field.text"
            [formControlName]="field.name"
            [maxlengthValidation]="field.length"
            [code]="field.name === 'cap'"
            [patternValidation]="field.name === 'cap' ? '[0-9]{5}' : ''"
          />
        }
      </ng-container>
    </collapse-container>
  `,
})
export class PartyFields {
  /** Prefix of the text keys, such as "bonifico.dettOrdi". */
  readonly texts = input.required<string>();
  readonly group = input.required<ReturnType<typeof partyControls>>();

  protected readonly fields = FIELDS;
}
