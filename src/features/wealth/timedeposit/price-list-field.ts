import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { formatNumber } from '@/core/formats/number-format';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { WaitingFields } from '@/kit/elements/waiting/waiting-fields';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { LoadState } from '@/kit/list/load-state';
import { rate } from './deposit';
import { tassoPer } from './price-list';
import type { PriceListChoice } from './price-list-choice';
import { PurchaseTexts, listinoRows, termText, tierRows } from './purchase-rows';

/** Select field for the price list, with its conditions and the rate for the amount. */
@Component({
  selector: 'price-list-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, CoreSelect, DetailRows, ReactiveFormsModule, LoadState, WaitingFields],
  template: `
    @if (choice().offered.value()) {
      <core-select
        required
        [label]="texts().product.texts + '.lbl.elencoListini'"
        [options]="choice().options()"
        [formControl]="choice().control"
      />
      @if (choice().listino()) {
        <collapse-container class="plain" [label]="offer()">
          <detail-rows [rows]="rows()" />
          <detail-rows [rows]="tiers()" />
        </collapse-container>
      }
    } @else {
      <load-state [loadable]="choice().offered" (retry)="choice().load()">
        <waiting-fields [count]="1" />
      </load-state>
    }
  `,
  styles: `
    /* These rows stand on the page itself instead of in a card, so they need a border. */
    collapse-container detail-rows {
      margin-bottom: 12px;
      padding: 6px var(--kst-gap);
      border: 1px solid var(--kst-line);
    }
  `,
})
export class PriceListField {
  readonly choice = input.required<PriceListChoice>();
  /** Amount that the customer has entered so far. */
  readonly amount = input.required<number | null>();
  readonly texts = input.required<PurchaseTexts>();

  /** Rate for the amount, and term, such as "1,50 % · 12 mesi". */
  protected readonly offer = computed(() => {
    const listino = this.choice().listino()!;
    const { product, translate } = this.texts();
    const tasso = formatNumber(rate(tassoPer(listino, this.amount())), translate.currentLang());
    const term = termText(this.texts(), listino.durataOperazione, listino.tipoOperazione);
    const label: string = translate.instant(`${product.texts}.lbl.tassoOperazione`);
    return [tasso && `${label} ${tasso}\u00a0%`, term].filter(Boolean).join(' · ');
  });
  protected readonly rows = computed(() => listinoRows(this.texts(), this.choice().listino()!));
  protected readonly tiers = computed(() => tierRows(this.texts(), this.choice().listino()!));
}
