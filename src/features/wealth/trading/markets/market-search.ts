import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  signal,
  untracked,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { WaitingFields } from '@/kit/elements/waiting/waiting-fields';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { ItemList } from '@/kit/list/item-list';
import { ListEnd } from '@/kit/list/list-end';
import type { ListEntry } from '@/kit/list/list-entry';
import { Page, PagedList } from '@/kit/list/paged-list';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';

export interface MarketQuery {
  /** Code of the market; empty for all markets. */
  readonly market: string;
  readonly text: string | null;
}

export interface MarketSearchKind<Item> {
  /** Text keys of the search field. */
  readonly label: string;
  readonly tooltip: string;
  readonly markets: () => Promise<readonly SelectOption[]>;
  readonly find: (query: MarketQuery, page: number, known: readonly Item[]) => Promise<Page<Item>>;
  readonly entry: (item: Item) => ListEntry;
  readonly open: (item: Item) => void;
  /** Searches without a tap on the button: when the screen opens, and when another market is selected. */
  readonly atOnce?: boolean;
  /** Search to restore when the screen opens. */
  readonly searched?: MarketQuery;
  /** Called with each search. */
  readonly keep?: (query: MarketQuery) => void;
}

/** Searches the markets for instruments by name, and lists the results page by page. */
@Component({
  selector: 'market-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoreInput,
    CoreSelect,
    IonButton,
    ItemList,
    ListEnd,
    ReactiveFormsModule,
    LoadState,
    TranslatePipe,
    WaitingFields,
  ],
  templateUrl: 'templates/market-search.html',
  styles: `
    :host {
      display: block;
    }

    form {
      margin-bottom: 12px;
    }
  `,
})
export class MarketSearch<Item> {
  readonly kind = input.required<MarketSearchKind<Item>>();

  protected readonly form = new FormGroup({
    market: new FormControl<SelectOption | null>(null),
    text: new FormControl<string | null>(null),
  });
  protected readonly markets = new Loadable(() => this.kind().markets());
  protected readonly items = new PagedList((query: MarketQuery, page, known: readonly Item[]) =>
    this.kind().find(query, page, known),
  );

  private readonly hasSearched = signal(false);
  protected readonly hasList = computed(
    () => this.hasSearched() || (this.kind().atOnce && !this.markets.failed()),
  );

  constructor() {
    effect(() => {
      this.kind();
      untracked(() => void this.start());
    });
  }

  protected async start(): Promise<void> {
    await this.markets.begin();
    const markets = this.markets.value();
    if (!markets) return;
    const { searched, atOnce } = this.kind();
    const market = markets.find(({ id }) => id === searched?.market) ?? markets[0] ?? null;
    this.form.setValue({ market, text: searched?.text ?? null });
    if (searched || atOnce) this.search();
  }

  protected chosen(): void {
    if (this.kind().atOnce) this.search();
  }

  protected search(): void {
    const { market, text } = this.form.getRawValue();
    const query = { market: `${market?.id ?? ''}`, text };
    this.hasSearched.set(true);
    this.kind().keep?.(query);
    void this.items.search(query);
  }
}
