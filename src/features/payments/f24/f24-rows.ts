import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { F24Row, FLAGS } from './f24';

/** Lists the taxes of the form. If `editable`, the customer can change and delete them. */
@Component({
  selector: 'f24-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows, TranslatePipe],
  template: `
    @for (row of taxes(); track $index) {
      <section>
        <detail-rows [rows]="linesOf(row)" />
        @if (editable()) {
          <div>
            <button type="button" class="link" (click)="edited.emit($index)">
              {{ 'f24.modifica' | translate }}
            </button>
            <button type="button" class="link" (click)="removed.emit($index)">
              {{ 'GENERIC.DELETE' | translate }}
            </button>
          </div>
        }
      </section>
    }
  `,
  styles: `
    div {
      display: flex;
      justify-content: space-between;
    }
  `,
})
export class F24Rows {
  readonly taxes = input.required<readonly Partial<F24Row>[]>();
  readonly editable = input(false, { transform: booleanAttribute });

  /** Both emit the index of the tax in the list. */
  readonly edited = output<number>();
  readonly removed = output<number>();

  protected linesOf(row: Partial<F24Row>): readonly DetailRow[] {
    return [
      { label: 'f24.sezione', value: row.sezione && `f24.sezioni.${row.sezione}`, format: 'key' },
      { label: 'f24.codiceTributo', value: row.codiceTributo },
      { label: 'f24.codiceEnte', value: row.codiceEnte },
      ...FLAGS.map(({ name, label }): DetailRow => {
        return { label, value: row[name] === 'S' ? 'generic.si' : 'generic.no', format: 'key' };
      }),
      { label: this.editable() ? 'f24.nImmobili' : 'f24.numeroImmobili', value: row.numeroImmobili },
      { label: 'f24.rateizzazione', value: row.rateazione },
      { label: 'f24.annoDiRiferimento', value: row.annoRiferimento },
      { label: 'f24.detrazione', value: row.detrazione || null, format: 'amount' },
      { label: 'f24.importiADebitoVersati', value: row.importoDebito || null, format: 'amount' },
      { label: 'f24.importiACreditoCompensati', value: row.importoCredito || null, format: 'amount' },
    ];
  }
}
