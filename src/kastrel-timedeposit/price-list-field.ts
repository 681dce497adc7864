import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { kstcurrency } from '../kastrel-core/formats/kstcurrency';
import { formatNumber, writtenDecimals } from '../kastrel-core/formats/number-format';
import { CollapseContainer } from '../kastrel-kit/elements/collapse/collapse-container';
import { DetailRows } from '../kastrel-kit/elements/rows/detail-rows';
import { WaitingFields } from '../kastrel-kit/elements/waiting/waiting-fields';
import { CoreSelect } from '../kastrel-kit/fields/select/core-select';
import { ReadingState } from '../kastrel-kit/list/reading-state';
import { rate } from './deposit';
import { NO_LIMIT, tassoPer } from './price-list';
import type { PriceListChoice } from './price-list-choice';
import { PurchaseTexts, listinoRows, termText } from './purchase-rows';

/** Below the amount: what the chosen price list takes, the choice of it, and what it gives for the amount. */
@Component({
  selector: 'price-list-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, CoreSelect, DetailRows, ReactiveFormsModule, ReadingState, WaitingFields],
  template: `
    @if (choice().offered.value()) {
      <small>
        @for (limit of limits(); track limit) {
          <span>{{ limit }}</span>
        }
      </small>
      <core-select
        required
        [label]="texts().product.texts + '.lbl.elencoListini'"
        [options]="choice().options()"
        [formControl]="choice().control"
      />
      @if (choice().listino()) {
        <collapse-container class="plain" [label]="offer()"
          ><detail-rows [rows]="rows()"
        /></collapse-container>
      }
    } @else {
      <reading-state [reading]="choice().offered" (retry)="choice().load()">
        <waiting-fields [count]="1" />
      </reading-state>
    }
  `,
  styles: `
    small {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
      margin-bottom: 12px;
    }
  `,
})
export class PriceListField {
  readonly choice = input.required<PriceListChoice>();
  /** As it is typed. */
  readonly amount = input.required<number | null>();
  readonly texts = input.required<PurchaseTexts>();

  protected readonly limits = computed(() => {
    const { importoMinimo, importoMassimo, importoMultiplo } = this.choice().listino() ?? {};
    const highest =
      (importoMassimo ?? 0) >= NO_LIMIT ? this.text('nessunLimite') : this.money(importoMassimo);
    return [
      this.limit('minimo', this.money(importoMinimo)),
      this.limit('massimo', highest),
      this.limit('multiplo', importoMultiplo ? this.money(importoMultiplo) : ''),
    ].filter(Boolean);
  });
  /** "1,50 % · 12 mesi" */
  protected readonly offer = computed(() => {
    const listino = this.choice().listino()!;
    const exact = rate(tassoPer(listino, this.amount()));
    const tasso = formatNumber(exact, this.language(), writtenDecimals(exact)!);
    const term = termText(this.texts(), listino.durataOperazione, listino.tipoOperazione);
    return [tasso && `${this.text('tassoOperazione')} ${tasso}\u00a0%`, term].filter(Boolean).join(' · ');
  });
  protected readonly rows = computed(() => listinoRows(this.texts(), this.choice().listino()!));

  private readonly language = () => this.texts().translate.currentLang();

  private money(amount?: number | null): string {
    return kstcurrency(amount, this.language());
  }

  private text(name: string, values?: object): string {
    return this.texts().translate.instant(`${this.texts().product.texts}.lbl.${name}`, values);
  }

  private limit(name: string, value: string): string {
    return value && this.text(name, { value });
  }
}
