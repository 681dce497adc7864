import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { serverResultToArray } from '@/core/utility/lists';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { loadFor } from '../markets/load-for';
import type { Instrument, Listed } from '../markets/quote';
import { TradingService } from '../markets/trading-service';
import { INSTRUMENT_CARDS, cardRows } from './card-rows';
import { IndexShares } from './index-shares';

/** Details of an instrument, and the shares of an index. Exchange rates have no card. */
@Component({
  selector: 'instrument-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows, IndexShares, LoadState],
  template: `
    @if (format()) {
      <load-state [loadable]="card"><detail-rows /></load-state>
      @if (rows(); as rows) {
        <detail-rows [rows]="rows" />
      }
      @if (shares().length) {
        <index-shares [shares]="shares()" />
      }
    }
  `,
})
export class InstrumentCard {
  readonly instrument = input.required<Instrument>();

  private readonly language = inject(TranslateService).currentLang;
  private readonly services = inject(TradingService);

  protected readonly format = computed(() => INSTRUMENT_CARDS[this.instrument().kind]);
  protected readonly card = new Loadable((instrument: Instrument) => this.services.getCard(instrument));
  protected readonly rows = computed(() => {
    const [format, card] = [this.format(), this.card.value()];
    return format && card && cardRows(format, card, this.language());
  });
  protected readonly shares = computed(() => serverResultToArray<Listed>(this.card.value()?.paniere));

  constructor() {
    loadFor(this.card, () => (this.format() ? this.instrument() : undefined));
  }
}
