import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatDate } from '../../../kastrel-core/formats/dates';
import { kstcurrency } from '../../../kastrel-core/formats/kstcurrency';
import { DisplayField } from '../display-field/display-field';

/** `key` is a text key, `iban` stands in groups of four. */
export type RowFormat = 'text' | 'key' | 'amount' | 'day' | 'dateTime' | 'iban';

/** One line of a summary, an outcome or a movement's detail. It is left out while it has no value. */
export interface DetailRow {
  /** Text key; a ready text passes unchanged. */
  readonly label: string;
  readonly value?: string | number | null;
  /** A text by default. */
  readonly format?: RowFormat;
  /** Of an amount; the euro by default. */
  readonly currency?: string | null;
  readonly hidden?: boolean;
  /** The label stands alone, above the lines of a section. */
  readonly heading?: boolean;
}

type Format = (value: string, translate: TranslateService, currency?: string | null) => string;

const FORMATS: Readonly<Record<RowFormat, Format>> = {
  text: (value) => value,
  key: (value, translate) => value && (translate.translate(value)() as string),
  amount: (value, translate, currency) => kstcurrency(value, translate.currentLang(), true, currency),
  day: (value, translate) => formatDate(value, translate.currentLang()),
  dateTime: (value, translate) => formatDate(value, translate.currentLang(), 'dd/MM/yyyy HH:mm'),
  iban: (value) => value.replace(/\s/g, '').replace(/.{4}(?=.)/g, '$& '),
};

/** `<detail-rows [rows]="summary()" />`: the labels on the left, the values on the right. */
@Component({
  selector: 'detail-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DisplayField],
  template: `
    @for (row of shown(); track $index) {
      <display-field [label]="row.label" [value]="row.value" [heading]="!!row.heading" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--kst-gap);
      padding: 4px var(--kst-gap);
      border: 1px solid var(--kst-line);
      border-radius: var(--kst-radius);
      background: var(--kst-surface);
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class DetailRows {
  readonly rows = input.required<readonly DetailRow[]>();

  private readonly translate = inject(TranslateService);
  protected readonly shown = computed(() =>
    this.rows()
      .filter(({ hidden }) => !hidden)
      .map((row) => ({
        ...row,
        value: FORMATS[row.format ?? 'text'](`${row.value ?? ''}`, this.translate, row.currency),
      }))
      .filter(({ heading, value }) => heading || value.trim()),
  );
}
