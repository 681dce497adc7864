import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KstcurrencyPipe } from '@/core/formats/kstcurrency';
import { fromCents, toCents } from '@/core/formats/money';
import { percent } from '@/core/formats/tradnumber';
import { Navigation } from '@/core/navigation/navigation';
import { onRootEvent } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import {
  ALL_ACCOUNTS,
  ChosenAccount,
  GestioneMovimentiService,
} from '@/domain/filing/gestione-movimenti-service';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';
import { ShareBar } from '@/kit/elements/share-bar/share-bar';
import { Loadable } from '@/kit/list/loadable';
import { HomeData } from '../home-data';
import { HOME_PRELOGIN } from '../home-settings';
import { AccountChoice } from './account-choice';
import { WidgetFrame } from './widget-frame';

interface Uscite {
  readonly movements: readonly { readonly label: string; readonly _amount: number }[];
  /** First and last day, as text formatted by the server. */
  readonly start: string;
  readonly end: string;
}

const SHOWN = 6;

/** The largest expenses of a period, by what they were for. */
@Component({
  selector: 'gestione-movimenti-widget',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountChoice, IonButton, KstcurrencyPipe, ShareBar, TranslatePipe, WidgetFrame],
  templateUrl: '../templates/gestione-movimenti-widget.html',
  styleUrl: '../templates/gestione-movimenti-widget.css',
})
export class GestioneMovimentiWidget {
  private readonly services = inject(ApplicazioniServices);
  private readonly movements = inject(GestioneMovimentiService);
  private readonly navigation = inject(Navigation);
  private readonly translate = inject(TranslateService);
  private readonly choosable = preloginSettings(HOME_PRELOGIN)().mostraSceltaRapporti;

  protected readonly canEdit =
    inject(HomeData).settings()?.gestioneMovimentiModifica &&
    this.navigation.has('logged.situazione.movimenti');

  /** The server identifies accounts by IBAN: a request without one would return the movements of all accounts. */
  protected readonly accounts = new Loadable(async () =>
    (await this.movements.getAccounts()).filter(({ iban }) => iban),
  );
  protected readonly options = computed(() => {
    const accounts = this.accounts.value();
    const all = this.translate.instant('pfm.gestioneMovimenti.tuttiIConti') as string;
    const option = (id: ChosenAccount, label: string) => ({ id, label });
    return accounts && [option(ALL_ACCOUNTS, all), ...accounts.map(({ id, label }) => option(id, label))];
  });
  protected readonly chosen = signal<ChosenAccount>(ALL_ACCOUNTS);
  protected readonly spent = new Loadable((iban: string | undefined) =>
    this.services.getDatiMovimentiMgmt<Uscite>({ ...(iban && { accounts: [iban] }), isWidget: true }),
  );

  protected readonly rows = computed(() => {
    const { items } = KastrelCoreConsts.COLOR_SETS;
    const all = (this.spent.value()?.movements ?? []).map(({ label, _amount }, index) => ({
      label,
      cents: Math.abs(toCents(_amount)),
      color: items()[index % items().length]!,
    }));
    const total = all.reduce((sum, { cents }) => sum + cents, 0);
    const most = Math.max(...all.map(({ cents }) => cents));
    return all
      .sort((one, other) => other.cents - one.cents)
      .slice(0, SHOWN)
      .map(({ label, cents, color }) => ({
        label,
        color,
        amount: fromCents(cents),
        share: percent((100 * cents) / total, this.translate.currentLang(), 2),
        width: Math.round((100 * cents) / most),
      }));
  });

  constructor() {
    onRootEvent('pfm:filed', () => void this.spent.load(this.asked()));
    void this.accounts.load().then(() => this.choose(this.accounts.value()?.[0]?.id ?? ALL_ACCOUNTS));
  }

  protected async choose(account: ChosenAccount = ALL_ACCOUNTS): Promise<void> {
    this.chosen.set(account);
    await this.spent.begin(this.asked());
  }

  private asked(): string | undefined {
    const iban = this.accounts.value()?.find(({ id }) => id === this.chosen())?.iban;
    return this.choosable ? iban : undefined;
  }

  protected openMovements(): void {
    void this.navigation.navigateTo('logged.situazione.movimenti', { rapportoDaWidget: this.chosen() });
  }
}
