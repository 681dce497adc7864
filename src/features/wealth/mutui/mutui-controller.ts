import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatDate } from '@/core/formats/dates';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { Amount, formatNumber } from '@/core/formats/number-format';
import { GlobalServices } from '@/core/session/global-services';
import { bool, readParameters } from '@/core/session/parameters';
import { AccountRender } from '@/domain/accounts/account-render';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { ModalService } from '@/kit/overlays/modal-service';
import { loanTiles } from './loan-lists';
import { MutuiServices } from './mutui-services';
import type { LoanKey, Mutuo } from './mutuo';

const TEXTS = 'finanziamneti';
const row = detailRowFactory(TEXTS);
const SETTINGS = { visualizzaTasso: bool('DEFAULT.FINANZIAMENTI.VISUALIZZA_TASSO') };

interface Loan extends Mutuo {
  readonly key: LoanKey;
}

/** The loans of one of the customer's accounts. */
@Component({
  selector: 'mutui-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IconTiles, InquiryPage, ItemList],
  template: `
    <inquiry-page sharable label="mutui.titolo" choice="mutui.conto.label" [list]="list" [render]="render">
      <item-list
        emptyText="mutui.nessunRisultato"
        detailTitle="mutui.dettaglio"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-loan>
          <icon-tiles [tiles]="tiles(loan)" />
          <detail-rows [rows]="rows(loan)" />
        </ng-template>
      </item-list>
    </inquiry-page>
  `,
})
export class MutuiController {
  private readonly language = inject(TranslateService).currentLang;
  private readonly modals = inject(ModalService);
  private readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  private readonly services = inject(MutuiServices);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(AccountRender).smartSelectorRender;
  protected readonly list = new AccountList({
    texts: 'mutui',
    parametri: () => this.services.getParametri(),
    saldo: () => null,
    read: async ({ id }): Promise<readonly Loan[]> => {
      const numbers = await this.services.getProgressivoRapporto(id);
      const known = Array.isArray(numbers) && numbers.length > 1 ? numbers : [0];
      return Promise.all(
        known.map(async (progressivoRapporto: LoanKey['progressivoRapporto']) => {
          const key = { codiceRapporto: id, progressivoRapporto };
          return { ...(await this.services.getDettaglio(key)), key };
        }),
      );
    },
    // For an account without a loan, the bank returns a record without data.
    items: (loans) => loans.filter(({ codiceRapporto }) => codiceRapporto),
  });
  private readonly settings = computed(() =>
    readParameters(SETTINGS, this.list.parametri()?.parametri ?? {}),
  );

  protected readonly entry = (loan: Loan): ListEntry => {
    const { codiceRapporto, progressivoRapporto, capitaleResiduo, tassoCorrente } = loan;
    const text = (name: string): string => this.translate.instant(`${TEXTS}.${name}`);
    const left = this.mostraSaldo() ? this.euro(capitaleResiduo) : '******';
    const next = formatDate(loan.dataProssimaScadenza, this.language(), 'dd MMM');
    return {
      title: [codiceRapporto, Number(progressivoRapporto) && progressivoRapporto].filter(Boolean).join('/'),
      kind: [
        `${text('Residuo')}: ${left}`,
        this.settings().visualizzaTasso &&
          tassoCorrente != null &&
          `${text('Tasso')}: ${this.percentage(tassoCorrente)}`,
      ]
        .filter(Boolean)
        .join(' · '),
      amount: loan.importoProssimaScadenza,
      state: { text: `${text('ProssimaRata')} ${next}`.trim(), tone: 'off' },
    };
  };

  protected rows(loan: Loan): readonly DetailRow[] {
    const hidden = !this.settings().visualizzaTasso;
    const both = (amount: Amount, other: string | number | null | undefined) =>
      [this.euro(amount), other].filter((part) => part != null && part !== '').join(' / ');
    const { progressivoRapporto } = loan;
    return [
      row('Frazionamento', progressivoRapporto, 'text', { hidden: !Number(progressivoRapporto) }),
      row('DataStipula', loan.dataStipula, 'day'),
      row('FormaTecnica', loan.formaTecnica),
      row('Periodicita', loan.periodicita),
      row('TassoDet', loan.tassoCorrente, 'percent', { hidden }),
      row('Taeg', loan.taeg, 'percent', { hidden }),
      row('ResiduoDet', both(loan.capitaleResiduo, this.euro(loan.importoStipula)), 'text', { secret: true }),
      row('RateResidue', both(loan.importoRateResidue, loan.numeroRateResidue), 'text', { secret: true }),
      row('RateInMora', both(loan.importoRateInMora, loan.numeroRateInMora)),
      row(
        'ProssimaRataDet',
        both(loan.importoProssimaScadenza, formatDate(loan.dataProssimaScadenza, this.language())),
      ),
    ];
  }

  protected tiles({ key }: Loan): readonly IconTile[] {
    return loanTiles(this.services, this.modals, key);
  }

  private percentage(rate: Amount): string {
    return `${formatNumber(rate, this.language()) || rate}\u00a0%`;
  }

  private euro(amount: Amount): string {
    return kstcurrency(amount, this.language());
  }
}
