import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { chevronDownOutline } from 'ionicons/icons';
import { today } from '@/core/formats/dates';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ListEntry } from '@/kit/list/list-entry';
import { ListRow } from '@/kit/list/list-row';
import { LongList } from '@/kit/list/long-list';
import { Riba } from './riba';
import { mark, withMarks } from './riba-marks';

const KEY = 'rimesseBancarie.riepilogo';

/** Lists receipts; a tap on one shows its details. With `ticked`, each receipt has a checkbox. */
@Component({
  selector: 'riba-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, DetailRows, ListRow, LongList],
  host: { role: 'list' },
  template: `
    <long-list [items]="receipts()">
      <ng-template let-part>
        @for (receipt of part; track receipt) {
          <div role="listitem">
            @if (ticked(); as ticked) {
              <label>
                <input
                  type="checkbox"
                  [attr.aria-label]="receipt.creditore"
                  [checked]="ticked.includes(receipt)"
                  (change)="tapped.emit(receipt)"
                />
              </label>
            }
            <button type="button" [attr.aria-expanded]="open().has(receipt)" (click)="toggle(receipt)">
              <list-row [entry]="entryOf(receipt)" [year]="year" />
              <core-icon [icon]="icon" />
            </button>
            @if (open().has(receipt)) {
              <detail-rows [rows]="detailsOf(receipt)" />
            }
          </div>
        }
      </ng-template>
    </long-list>
  `,
  styleUrl: 'riba-rows.css',
})
export class RibaRows {
  readonly receipts = input.required<readonly Riba[]>();
  readonly ticked = input<readonly Riba[]>();

  /** Emits the receipt whose checkbox was tapped. */
  readonly tapped = output<Riba>();

  protected readonly icon = chevronDownOutline;
  protected readonly year = today().slice(0, 4);
  protected readonly open = linkedSignal<ReadonlySet<Riba>>(
    () => new Set(this.receipts().filter((receipt) => withMarks(receipt).open)),
  );

  protected toggle(receipt: Riba): void {
    const open = new Set(this.open());
    if (!open.delete(receipt)) open.add(receipt);
    this.open.set(open);
    mark(receipt, { open: open.has(receipt) });
  }

  protected entryOf({ creditore, dataScadenza, importo }: Riba): ListEntry {
    return { title: creditore ?? '', named: true, day: dataScadenza, amount: importo };
  }

  protected detailsOf(receipt: Riba): readonly DetailRow[] {
    return [
      { label: `${KEY}.numeroRicevuta`, value: receipt.numeroRicevuta },
      { label: `${KEY}.dataScadenza`, value: receipt.dataScadenza, format: 'day' },
      { label: `${KEY}.creditore`, value: receipt.creditore },
      { label: `${KEY}.codFiscalePartitaIva`, value: receipt.codiceFiscale },
      { label: `${KEY}.motivazionePagamento`, value: receipt.motivazionePagamento },
      { label: `${KEY}.importo`, value: receipt.importo, format: 'amount' },
      { label: `${KEY}.numeroAvviso`, value: receipt.numeroAvviso },
      { label: `${KEY}.numeroOperazione`, value: receipt.numeroOperazione },
    ];
  }
}
