import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { movementEntry } from '../kastrel-core/accounts/movement-entry';
import { MovimentiQuery, Movimento } from '../kastrel-core/accounts/movimenti';
import { SaldoMovimentiServices } from '../kastrel-core/accounts/saldo-movimenti-services';
import { ScreenHeader } from '../kastrel-core/components/screen-header/screen-header';
import { CoreSelect } from '../kastrel-core/components/select/core-select';
import { ItemList } from '../kastrel-core/list/item-list';
import { periodText } from '../kastrel-core/list/period-fields';
import { Reading } from '../kastrel-core/list/reading';
import { stateParams } from '../kastrel-core/navigation/navigation';
import { LoadingService } from '../kastrel-core/overlays/loading-service';
import type { Rapporto } from '../kastrel-core/session/types';
import { ordinaArrayPerKey } from '../kastrel-core/utility/lists';
import { MovementDetail } from '../kastrel-domain-model/movement-detail/movement-detail';
import { AccountHead } from './account-head';
import { MovementFilter, movementForm, movementQuery } from './movement-filter';
import { HistogramQuery, MovementHistogram } from './movement-histogram';
import { accountKind, periodLimits, searchedPeriod, standardPeriod } from './statement-period';

/** What came into one of the customer's accounts and what went out. */
@Component({
  selector: 'saldo-movimenti-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    AccountHead,
    CoreSelect,
    FormsModule,
    IonContent,
    ItemList,
    MovementDetail,
    MovementFilter,
    MovementHistogram,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
  styleUrl: 'templates/elenco.css',
})
export class SaldoMovimentiCtrl {
  private readonly services = inject(SaldoMovimentiServices);
  private readonly loading = inject(LoadingService);
  private readonly language = inject(TranslateService).currentLang;
  private readonly given = stateParams('logged.saldomovimenti');
  /** Counts for the first account only. */
  private searched = searchedPeriod(this.given.parseSearchResults?.payload);

  /** Card accounts have a list of their own. */
  protected readonly cartaconto =
    inject(ActivatedRoute).snapshot.data['name'] === 'logged.cartaconto.ricaricarica.elenco' || undefined;

  protected readonly settings = new Reading(() =>
    this.loading.during(
      this.cartaconto
        ? this.services.getMovimentiParametriCartaConto()
        : this.services.getMovimentiParametri(),
    ),
  );
  protected readonly parametri = computed(() => this.settings.value()?.parametri ?? {});
  protected readonly accounts = computed(() =>
    ordinaArrayPerKey(this.settings.value()?.rapporti.map(({ rapporto }) => rapporto) ?? [], 'predefinito'),
  );
  protected readonly first = computed(() =>
    this.accounts().findIndex(({ id }) => id === this.given.idRapporto),
  );

  protected readonly account = signal<Rapporto | undefined>(undefined);
  protected readonly form = movementForm();
  protected readonly limits = computed(() => periodLimits(accountKind(this.account()), this.parametri()));
  /** Chosen for a foreign account; by default its first one. */
  private divisa?: string;
  /** What the list was last asked for, which the form may have left behind. */
  private readonly asked = signal<MovimentiQuery>({});
  protected readonly period = computed(() =>
    periodText(this.asked().dataIniziale, this.asked().dataFinale, this.language()),
  );

  private readonly reading = new Reading((account: Rapporto, query: MovimentiQuery) =>
    this.loading.during(this.read(account, query)),
  );
  protected readonly statement = computed(() =>
    this.reading.value()?.account === this.account() ? this.reading.value() : undefined,
  );
  protected readonly failed = computed(() => this.settings.failed() || this.reading.failed());
  protected readonly movements = computed(() =>
    this.settings.value() && !this.accounts().length ? [] : this.statement()?.movimenti,
  );
  protected readonly hasPending = computed(() =>
    this.movements()?.some(({ flagMovimentoGiorno }) => flagMovimentoGiorno === 'S'),
  );

  private readonly movementEntry = movementEntry();
  protected readonly currency = computed(() => this.statement()?.divisa ?? this.account()?.divisa);
  protected readonly entry = computed(() => {
    const currency = this.currency();
    return (movement: Movimento) => this.movementEntry(movement, currency);
  });

  protected readonly histogramQuery = computed((): HistogramQuery | undefined => {
    const { dataIniziale, dataFinale, gruppi: listaGruppiMovimenti } = this.asked();
    const { account, divisa } = this.statement() ?? {};
    return (
      account && {
        codiceRapporto: account.id,
        dataIniziale,
        dataFinale,
        divisa,
        listaGruppiMovimenti,
        caricaSoloMovimenti: true,
        cartaconto: this.cartaconto,
      }
    );
  });

  constructor() {
    void this.settings.load();
  }

  protected async choose(account: Rapporto): Promise<void> {
    this.account.set(account);
    this.divisa = undefined;
    this.form.patchValue(this.searched ?? standardPeriod(accountKind(account), this.parametri()));
    this.searched = undefined;
    await this.load();
  }

  protected async chooseCurrency(divisa: string): Promise<void> {
    this.divisa = divisa;
    await this.load();
  }

  /** With the filter as it stands, applied or not. */
  protected async load(): Promise<void> {
    const account = this.account();
    if (!account) {
      await this.settings.load();
      return;
    }
    this.asked.set({ ...movementQuery(this.form), divisa: this.divisa, cartaconto: this.cartaconto });
    await this.reading.load(account, this.asked());
  }

  private async read(account: Rapporto, query: MovimentiQuery) {
    const isForeign = accountKind(account) === 'ESTRATTOCONTOESTERO';
    const divise = isForeign ? await this.services.getDivise(account.id).catch(() => []) : [];
    const divisa = query.divisa ?? divise[0];
    const elenco = await this.services.getMovimenti({ ...query, divisa }, account.id);
    return { ...elenco, account, divisa, divise: divise.map((id) => ({ id, label: id })) };
  }
}
