import { ChangeDetectionStrategy, Component, Injector, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatDate } from '@/core/formats/dates';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { readAmount } from '@/core/formats/money';
import { Language, formatNumber } from '@/core/formats/number-format';
import { GlobalServices } from '@/core/session/global-services';
import { codeText } from '@/core/texts/code-text';
import { inFours } from '../../fields/iban/in-fours';
import { DisplayField } from '../display-field/display-field';

/**
 * `key` is a text key, which may end with a code of the bank; `iban` and `card` stand in groups of four, `account` is a
 * number and a name. A percentage and a number keep the decimals that they are written with.
 */
export type RowFormat =
  | 'text'
  | 'key'
  | 'amount'
  | 'day'
  | 'time'
  | 'dateTime'
  | 'iban'
  | 'card'
  | 'account'
  | 'percent'
  | 'number';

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
  /** It tells what the customer owns: the value is stars while he keeps balances hidden. */
  readonly secret?: boolean;
  /** A tap on the value leads somewhere. */
  readonly run?: () => unknown;
  /** Without a value it says "-". */
  readonly dash?: boolean;
  /** The label stands alone, above the lines of a section; it goes when they do. */
  readonly heading?: boolean;
}

type Format = (value: string, translate: TranslateService, currency?: string | null) => string;

const number = (value: string, language: Language) => formatNumber(value, language) || value;

const FORMATS: Readonly<Record<RowFormat, Format>> = {
  text: (value) => value,
  key: (value, translate) => codeText(translate, value),
  amount: (value, translate, currency) =>
    kstcurrency(readAmount(value), translate.currentLang(), true, currency),
  day: (value, translate) => formatDate(value, translate.currentLang()),
  time: (value, translate) =>
    /^\d\d:\d\d/.exec(value)?.[0] ?? formatDate(value, translate.currentLang(), 'HH:mm'),
  dateTime: (value, translate) => formatDate(value, translate.currentLang(), 'dd/MM/yyyy HH:mm'),
  iban: inFours,
  card: inFours,
  account: (value) => value,
  percent: (value, translate) => value.trim() && `${number(value, translate.currentLang())}\u00a0%`,
  number: (value, translate) => number(value, translate.currentLang()),
};

/** While the rows are not known. */
const WAITING = [22, 14, 10, 16, 18].map((length) => 'n'.repeat(length));

/** `<detail-rows [rows]="summary()" />`: the labels on the left, the values on the right; grey without any rows. */
@Component({
  selector: 'detail-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DisplayField],
  template: `
    @if (rows()) {
      @for (row of shown(); track $index) {
        <display-field
          [label]="row.label"
          [value]="row.value"
          [heading]="!!row.heading"
          [account]="row.format === 'account'"
          [run]="row.run"
          [class.iban]="row.format === 'iban'"
        />
      }
    } @else {
      @for (label of waiting; track label) {
        <display-field reading value="nnnnnnnnn" [label]="label" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 12px;
      padding: 6px var(--kst-gap);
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
  readonly rows = input<readonly DetailRow[]>();

  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);
  protected readonly waiting = WAITING;
  protected readonly shown = computed(() =>
    (this.rows() ?? [])
      .filter(({ hidden }) => !hidden)
      .map((row) => {
        const value = FORMATS[row.format ?? 'text'](`${row.value ?? ''}`, this.translate, row.currency);
        if (!value.trim()) return { ...row, value: row.dash ? '-' : '' };
        return { ...row, value: row.secret && !this.mostraSaldo() ? '******' : value };
      })
      .filter(({ heading, value }) => heading || value.trim())
      .filter(
        ({ heading }, index, rows) => !heading || (index + 1 < rows.length && !rows[index + 1]!.heading),
      ),
  );

  /** Few rows ask for it. */
  private mostraSaldo(): boolean {
    return this.injector.get(GlobalServices).mostraSaldo();
  }
}
