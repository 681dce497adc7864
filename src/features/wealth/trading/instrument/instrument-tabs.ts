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
  /** Loads its own data whenever its input `instrument` changes. */
  readonly component: Type<unknown>;
  /** Inputs besides `instrument`. */
  readonly inputs?: Readonly<Record<string, unknown>>;
  /** Whether the tab is shown. `functions` are those that the market offers. */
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

/** Tabs on an instrument's page. At first, the first tab is open. */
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
    // Keep the open tab when the page is refreshed.
    computation: (tabs, previous) => (tabs.find(({ id }) => id === previous?.value) ?? tabs[0])?.id ?? '',
  });
  protected readonly tab = computed(() => this.tabs().find(({ id }) => id === this.chosen()));
  protected readonly inputs = computed(() => ({ ...this.tab()?.inputs, instrument: this.instrument() }));
}
