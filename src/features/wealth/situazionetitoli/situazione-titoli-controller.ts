import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ServerDate, formatDate } from '@/core/formats/dates';
import { Amount, formatNumber } from '@/core/formats/number-format';
import { tradnumber, tradnumberwithoutcurrency } from '@/core/formats/tradnumber';
import { stateParams } from '@/core/navigation/navigation';
import { postloginSettings } from '@/core/session/bank-parameters';
import { bool, number } from '@/core/session/parameters';
import { serverResultToArray } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import { CardRender } from '@/domain/accounts/card-render';
import type { Dossier } from '@/domain/inquiry/dossier';
import { inquiry, legacySaldo } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { ACCOUNT } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { changeState, signedPercent } from '@/kit/list/change-state';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';

const PATH = '/situazionetitoli/rapporti';
const row = detailRowFactory('situazionetitoli');

const SETTINGS = {
  numeroDecimali: number('TRADING.NUMEROMASSIMODECIMALI', 2),
  visualizzaRendimento: bool('POSTLOGIN.TRADING.VISUALIZZA_RENDPERC'),
};

interface SituazioneTitoli {
  readonly controvaloreTotaleEuro?: string | null;
  /** Whether this dossier shows exchange rates, profits and losses, and average prices. */
  readonly mostraCambio?: boolean | string;
  readonly mostraMinusPlus?: boolean | string;
  readonly mostraPrezzoMedio?: boolean | string;
  readonly saldiTitoli?: readonly Titolo[] | Titolo | null;
}

interface Titolo {
  readonly descrizioneTitolo?: string | null;
  readonly codiceIsin?: string | null;
  readonly controvaloreEuro?: Amount;
  /** Profit or loss, in per cent and in euros. */
  readonly minusPlus?: Amount;
  readonly minusPlusControvaloreEuro?: Amount;
  readonly divisoEmissione?: string | null;
  readonly quantita?: Amount;
  /** Average purchase price. */
  readonly prezzoFiscale?: Amount;
  readonly prezzo?: Amount;
  readonly mostraDataOraPrezzo?: string | null;
  readonly dataOraPrezzo?: ServerDate;
  readonly mostraCambio?: boolean | string;
  readonly cambioFiscale?: Amount;
}

/** Securities in one of the customer's dossiers, and their value. */
@Component({
  selector: 'situazione-titoli-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, InquiryPage, ItemList],
  template: `
    <inquiry-page
      saldoVisible
      saldoLabel="situazionetitoli.controvaloreEuro"
      label="situazionetitoli.situazioneTitoli"
      choice="situazionetitoli.dossier"
      [list]="list"
      [render]="render"
    >
      <item-list
        emptyText="situazionetitoli.nonSonoPresentiMovimenti"
        detailTitle="situazionetitoli.titolo"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-security><detail-rows [rows]="rows(security)" /></ng-template>
      </item-list>
    </inquiry-page>
  `,
})
export class SituazioneTitoliController {
  private readonly language = inject(TranslateService).currentLang;
  private readonly reads = inject(LegacyReads);
  private readonly settings = postloginSettings(SETTINGS);
  private readonly asked = stateParams('logged.situazionetitoli').idRapporto?.split(':')[0];

  protected readonly render = inject(CardRender).renderRapportiSituazioneTitoli;
  protected readonly list = inquiry({
    texts: 'situazionetitoli',
    none: 'situazionetitoli.noRapportiAbilitati',
    subjects: ['SituazioneTitoliServices_getRapporti', PATH, ACCOUNT],
    isAskedFor: ({ codiceTitoliCompleto }: Dossier) => !!this.asked && codiceTitoliCompleto === this.asked,
    read: ({ idRapporto }) =>
      this.reads.record<SituazioneTitoli>(
        'SituazioneTitoliServices_getTitoli',
        `${PATH}/${idRapporto}`,
        'kastrel.hb.ws.situazionetitoli.situazioneTitoli',
      ),
    items: ({ saldiTitoli }) => serverResultToArray<Titolo>(saldiTitoli),
    saldo: (_, answer) => answer && legacySaldo(answer.controvaloreTotaleEuro),
  });

  protected readonly entry = (security: Titolo): ListEntry => ({
    title: security.descrizioneTitolo ?? '',
    kind: security.codiceIsin,
    amount: security.controvaloreEuro,
    secret: true,
    state: this.settings().visualizzaRendimento ? changeState(security.minusPlus, this.language()) : null,
  });

  protected rows(security: Titolo): readonly DetailRow[] {
    const language = this.language();
    const shown: SituazioneTitoli = this.list.answer() ?? {};
    const hidden = !toBooleanSafe(shown.mostraMinusPlus);
    const hasRate = toBooleanSafe(shown.mostraCambio) && toBooleanSafe(security.mostraCambio);
    const time =
      security.prezzo && security.mostraDataOraPrezzo === 'true'
        ? formatDate(security.dataOraPrezzo, language, 'dd/MM/yyyy HH:mm')
        : '';
    return [
      row('divisaTitolo', security.divisoEmissione),
      row('quantitaNelDossier', formatNumber(security.quantita, language, 2), 'text', { secret: true }),
      row('prezzoMedioDiCarico', this.price(security.prezzoFiscale), 'text', {
        hidden: !toBooleanSafe(shown.mostraPrezzoMedio),
      }),
      row('prezzoCorrente', [this.price(security.prezzo), time].filter(Boolean).join(' · ')),
      row('rendimentoEuro', this.euros(security.minusPlusControvaloreEuro), 'text', { hidden, secret: true }),
      row('rendimentoPerc', signedPercent(security.minusPlus, language), 'text', { hidden }),
      row('cambio', formatNumber(security.cambioFiscale, language, 4), 'text', { hidden: !hasRate }),
      row('controvaloreEuro', this.euros(security.controvaloreEuro), 'text', { secret: true }),
    ];
  }

  private price(price: Amount): string {
    return tradnumber(price, this.language(), null, this.settings().numeroDecimali);
  }

  private euros(amount: Amount): string {
    return tradnumberwithoutcurrency(amount, this.language(), 2);
  }
}
