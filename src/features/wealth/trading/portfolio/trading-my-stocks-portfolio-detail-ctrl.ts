import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { formatNumber } from '@/core/formats/number-format';
import { isSameIban } from '@/core/formats/text-filters';
import { tradnumberwithoutcurrency } from '@/core/formats/tradnumber';
import { stateParams } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { serverResultToArray } from '@/core/utility/lists';
import { translate } from '@/core/utility/utility';
import { AccountRender } from '@/domain/accounts/account-render';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { AccountRows } from '@/kit/elements/rows/account-rows';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { tradingSettings } from '../client/trading-settings';
import type { Figure } from '../markets/quote';
import type { ClassInDossier, Security } from './portfolio';

const row = detailRowFactory('trading');
/** Decimals of a security's profit or loss. */
const YIELD_DECIMALS = 4;

/** The customer's securities of one class, by dossier. */
@Component({
  selector: 'trading-my-stocks-portfolio-detail-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AccountRows, IonContent, ItemList, ScreenHeader, SmartSelector, TranslatePipe],
  template: `
    <screen-header backButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <h1>{{ title || ('trading.portfolioTitolo' | translate) }}</h1>
      <smart-selector
        dropdownTitle="trading.dossier"
        [items]="dossiers"
        [itemMapper]="render"
        (itemSelected)="dossier.set($event)"
      />
      <account-rows [rows]="totals()" />
      <item-list
        emptyText="trading.portfolioDettaglioNessunTitolotrovato"
        detailTitle="trading.titolo"
        [items]="securities()"
        [entry]="entry"
      >
        <ng-template let-security><account-rows [rows]="rows(security)" /></ng-template>
      </item-list>
    </ion-content>
  `,
  styles: `
    account-rows {
      margin-top: 12px;
    }
  `,
})
export class TradingMyStocksPortfolioDetailCtrl {
  private readonly accounts = inject(GlobalServices).profiloUtente()?.rapporti ?? [];
  private readonly renderTrading = inject(AccountRender).smartSelectorRenderTrading;
  private readonly settings = tradingSettings();
  private readonly translate = inject(TranslateService);
  protected readonly location = inject(Location);

  private readonly item = stateParams('logged.portfolioDetail').item;
  protected readonly title =
    this.item && translate(this.translate, `trading.classi.${this.item.nome}`, this.item.nome);
  protected readonly dossiers = serverResultToArray<ClassInDossier>(this.item?.rapporti);
  protected readonly dossier = signal<ClassInDossier | undefined>(undefined);
  protected readonly securities = computed(() => serverResultToArray<Security>(this.dossier()?.titoli));
  /** Amounts of zero are hidden. */
  protected readonly totals = computed(() => {
    const { totaleControvalore, totaleMinusPlus } = this.dossier() ?? {};
    return [
      row('portfolioControvalore', totaleControvalore, 'amount', { hidden: !Number(totaleControvalore) }),
      row('portfolioDettaglioMinusPlus', totaleMinusPlus, 'amount', { hidden: !Number(totaleMinusPlus) }),
    ];
  });

  /** Shows the dossier's number if the customer's profile contains it, otherwise only the holder. */
  protected readonly render = ({ codice, intestazione }: ClassInDossier) => {
    const codiceTitoli = dossierCode(
      this.accounts.find(({ iban }) => isSameIban(iban, codice))?.codiceTitoli,
    );
    return this.renderTrading({ codiceTitoli, intestazione });
  };

  protected readonly entry = ({ intestazione, controvalore, percentuale }: Security): ListEntry => {
    const text = this.percent(percentuale);
    return {
      title: intestazione,
      amount: controvalore,
      secret: true,
      state: text ? { text, tone: 'off' } : null,
    };
  };

  protected rows(security: Security): readonly DetailRow[] {
    const language = this.translate.currentLang();
    const price = (figure: Figure, decimals = this.settings().massimoDecimali) =>
      tradnumberwithoutcurrency(figure, language, decimals);
    const secret = { secret: true };
    return [
      row('isin', security.codiceIsin),
      row('portfolioDettaglioPrezzoMedio', price(security.przMedio)),
      row('portfolioDettaglioPrezzoCorrente', price(security.przValQuota)),
      row('portfolioDettaglioRendimento', price(security.minusPlus, YIELD_DECIMALS), 'text', secret),
      row('portfolioDettaglioTasso', this.percent(security.tasso)),
      row('portfolioDettaglioQuantita', formatNumber(security.qtaQuote, language, 2), 'text', secret),
      row('portfolioDettaglioValuta', security.divisa),
    ];
  }

  private percent(figure: Figure): string {
    const text = formatNumber(figure, this.translate.currentLang(), 2);
    return text && `${text}\u00a0%`;
  }
}

interface CodeParts {
  readonly filiale: string;
  readonly conto: string;
  readonly progressivo: string;
}

/** The customer's profile contains the code either in parts or as a text. */
function dossierCode(code: string | CodeParts | null | undefined): string {
  if (!code || typeof code === 'string') return code || '';
  return [code.filiale, code.conto, code.progressivo].join('-');
}
