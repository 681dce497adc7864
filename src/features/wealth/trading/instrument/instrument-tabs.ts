import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type, computed, input, linkedSignal } from '@angular/core';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import type { InstrumentKind } from '../markets/instrument-kind';
import type { Instrument } from '../markets/quote';
import { OrdersTab } from '../orders/orders-tab';
import { BookTab } from './book-tab';
import { NewsTab } from './news-tab';

interface InstrumentTab {
  readonly id: string;
  /** Text key. */
  readonly label: string;
  /** It reads what it shows, each time that its input `instrument` changes. */
  readonly component: Type<unknown>;
  /** Its other inputs. */
  readonly inputs?: Readonly<Record<string, unknown>>;
  /** `functions`: what the market tells. */
  readonly isThere: (functions: ReadonlySet<string>, instrument: Instrument) => boolean;
}

const TABS: Readonly<Partial<Record<InstrumentKind, readonly InstrumentTab[]>>> = {
  titoli: [
    { id: 'book', label: 'trading.book', component: BookTab, isThere: (functions) => functions.has('book') },
    {
      id: 'miniBook',
      label: 'trading.miniBook',
      component: BookTab,
      inputs: { onlyBest: true },
      isThere: (functions) => functions.has('miniBook') && !functions.has('book'),
    },
    {
      id: 'orders',
      label: 'trading.ordini',
      component: OrdersTab,
      isThere: (functions, { held }) => functions.has('acquistoVendita') && !!held,
    },
    {
      id: 'news',
      label: 'trading.notizie',
      component: NewsTab,
      isThere: (functions) => functions.has('news'),
    },
  ],
};

/** The tabs of an instrument's page, the first one open. */
@Component({
  selector: 'instrument-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment, NgComponentOutlet],
  template: `
    @if (tabs().length) {
      <core-segment label="trading.dettagliQuotazione" [segments]="tabs()" [(chosen)]="chosen" />
      <ng-container [ngComponentOutlet]="tab()!.component" [ngComponentOutletInputs]="inputs()" />
    }
  `,
  styles: ':host { display: block; margin-bottom: 12px; }',
})
export class InstrumentTabs {
  readonly instrument = input.required<Instrument>();
  readonly functions = input.required<ReadonlySet<string>>();

  private readonly kind = computed(() => this.instrument().kind);
  protected readonly tabs = computed(() =>
    (TABS[this.kind()] ?? []).filter(({ isThere }) => isThere(this.functions(), this.instrument())),
  );
  protected readonly chosen = linkedSignal<readonly InstrumentTab[], string>({
    source: this.tabs,
    // The open one stays when the page is refreshed.
    computation: (tabs, previous) => (tabs.find(({ id }) => id === previous?.value) ?? tabs[0])?.id ?? '',
  });
  protected readonly tab = computed(() => this.tabs().find(({ id }) => id === this.chosen()));
  protected readonly inputs = computed(() => ({ ...this.tab()?.inputs, instrument: this.instrument() }));
}
