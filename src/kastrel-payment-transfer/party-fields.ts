import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CollapseContainer } from '../kastrel-core/components/collapse/collapse-container';
import { CoreInput } from '../kastrel-core/components/input/core-input';
import { DetailRow } from '../kastrel-core/components/rows/detail-rows';
import { Parte } from './bonifico';

const FIELDS: readonly { readonly name: keyof Parte; readonly length: number }[] = [
  { name: 'intestazione', length: 70 },
  { name: 'indirizzo', length: 100 },
  { name: 'comune', length: 100 },
  { name: 'cap', length: 5 },
  { name: 'provincia', length: 2 },
  { name: 'paese', length: 2 },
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

/** The filled fields of somebody named in a transfer, under a heading. */
export function partyRows(heading: string, party: Parte | null | undefined): DetailRow[] {
  const rows = FIELDS.filter(({ name }) => party?.[name]).map(({ name }) => ({
    label: `bonifico.parte.${name}`,
    value: party?.[name],
  }));
  return rows.length ? [{ label: heading, heading: true }, ...rows] : [];
}

/** Name and address of somebody beside the payer and the payee; all of it may stay empty. */
@Component({
  selector: 'party-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, CoreInput, ReactiveFormsModule],
  template: `
    <collapse-container [label]="label()">
      <ng-container [formGroup]="group()">
        @for (field of fields; track field.name) {
          <core-input
            [label]="'bonifico.parte.' + field.name"
            [formControlName]="field.name"
            [maxlengthValidation]="field.length"
            [patternValidation]="field.name === 'cap' ? '[0-9]{5}' : ''"
          />
        }
      </ng-container>
    </collapse-container>
  `,
})
export class PartyFields {
  /** Text key. */
  readonly label = input.required<string>();
  readonly group = input.required<ReturnType<typeof partyControls>>();

  protected readonly fields = FIELDS;
}
