import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Day, ServerDate, today } from '@/core/formats/dates';
import { Amount, formatNumber, writtenDecimals } from '@/core/formats/number-format';
import { percent } from '@/core/formats/tradnumber';
import { translate } from '@/core/utility/utility';
import { CardRender } from '@/domain/accounts/card-render';
import type { Dossier } from '@/domain/inquiry/dossier';
import { inquiry, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { ACCOUNT } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { inOneYear } from './in-one-year';

const PATH = '/titoliscadenza/rapporti/';
const TEXTS = 'titoliInScadenza';
const row = detailRowFactory(TEXTS);

interface TitoloScadenza {
  readonly dataEvento?: ServerDate;
  readonly descrizioneTitolo?: string | null;
  readonly importoNetto?: Amount;
  readonly quantita?: Amount;
  readonly codiceIsin?: string | null;
  /** Gross rate for the period, in per cent. */
  readonly tassoLordo?: Amount;
  readonly diviso?: string | null;
  /** Reason for the payment: a code of two letters. */
  readonly causale?: string | null;
}

/** Payments expected from the securities in a dossier, up to a day that the customer chooses. */
@Component({
  selector: 'titoli-in-scadenza-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreCalendar, DetailRows, InquiryPage, ItemList, ReactiveFormsModule],
  template: `
    <inquiry-page
      label="titoliInScadenza.titoliInScadenza"
      choice="titoliInScadenza.conto"
      [list]="list"
      [render]="render"
      [fields]="filter"
    >
      <item-list
        days
        emptyText="titoliInScadenza.nessunRisultato"
        detailTitle="titoliInScadenza.dettagli"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-event><detail-rows [rows]="rows(event)" /></ng-template>
      </item-list>
    </inquiry-page>
    <ng-template #filter>
      <core-calendar
        label="titoliInScadenza.dataFinale"
        [options]="{ startDate: null }"
        [formControl]="fields.controls.dataFinale"
      />
    </ng-template>
  `,
})
export class TitoliInScadenzaController {
  private readonly reads = inject(LegacyReads);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(CardRender).renderRapportiSituazioneTitoli;
  protected readonly fields = new FormGroup({
    /** The list always starts today. This date is shown to the customer but not sent. */
    dataIniziale: new FormControl<Day | null>(today()),
    dataFinale: new FormControl<Day | null>(inOneYear(today())),
  });
  protected readonly list = inquiry({
    texts: TEXTS,
    applyLabel: 'titoliInScadenza.cercaTitoli',
    fields: this.fields,
    none: 'titoliInScadenza.noRapporti',
    subjects: ['TitoliInScadenzaServices_getRapporti', PATH, ACCOUNT],
    read: ({ idRapporto }: Dossier, { dataFinale }) =>
      this.reads.list<TitoloScadenza>(
        'TitoliInScadenzaServices_getTitoli',
        `${PATH}${idRapporto}/titoli`,
        'kastrel.hb.ws.titoliscadenza.titoloScadenza',
        periodQuery({ dataIniziale: null, dataFinale }),
      ),
    items: (events) => events,
  });

  protected readonly entry = (event: TitoloScadenza): ListEntry => ({
    title: event.descrizioneTitolo ?? '',
    kind: this.reason(event),
    day: event.dataEvento,
    amount: event.importoNetto,
    income: Number(event.importoNetto) > 0,
  });

  protected rows(event: TitoloScadenza): readonly DetailRow[] {
    const language = this.translate.currentLang();
    const decimals = Math.min(writtenDecimals(Number(event.quantita)) ?? 0, 3);
    return [
      row('quantita', formatNumber(event.quantita, language, decimals), 'text', { secret: true }),
      row('isin', event.codiceIsin),
      row('tassoDiPeriodo', percent(event.tassoLordo, language, 2)),
      row('valuta', event.diviso),
      row('causale', this.reason(event)),
    ];
  }

  /** Text for the code, or the code itself if it has none. */
  private reason({ causale }: TitoloScadenza): string {
    return causale == null ? '' : translate(this.translate, `${TEXTS}.causaleOrdine_${causale}`, causale);
  }
}
