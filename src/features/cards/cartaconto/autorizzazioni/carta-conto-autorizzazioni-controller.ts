import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { cardOutline } from 'ionicons/icons';
import type { ServerDate } from '@/core/formats/dates';
import { codeText } from '@/core/texts/code-text';
import { serverResultToArray } from '@/core/utility/lists';
import { CardRender } from '@/domain/accounts/card-render';
import { DebitCredit, byDirection, signedAmount } from '@/domain/inquiry/debit-credit';
import { inquiry, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import type { CartaConto } from '../carta-conto';

const PATH = '/cartacontoautorizzazioni';
const TYPE = 'kastrel.hb.ws.cartacontoautorizzazioni.cartaContoAutorizzazioni';
const TEXTS = 'cartaconto.autorizzazioni';
const row = detailRowFactory(TEXTS);
/** The bank's code for all states. Its option has an empty id, so that the filter doesn't count as set. */
const ALL = 'TUTTI';
const idOf = (code: string | null | undefined) => (code === ALL ? '' : code);

/** Options and default values of the search. */
interface RicercaParametri {
  readonly carte?: readonly CartaConto[] | CartaConto | null;
  readonly dataIniziale?: ServerDate;
  readonly dataFinale?: ServerDate;
  readonly stati?: readonly string[] | string | null;
  readonly defaultStato?: string | null;
  readonly defaultIdCarta?: string | null;
}

interface Autorizzazioni {
  readonly autorizzazioni?: readonly Autorizzazione[] | Autorizzazione | null;
}

interface Autorizzazione extends DebitCredit {
  readonly data?: ServerDate;
  readonly esercente?: string | null;
  readonly stato?: string | null;
  readonly transazione?: string | null;
}

/** Payments that were requested from a card with an account, and whether they were authorised. */
@Component({
  selector: 'carta-conto-autorizzazioni-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreSelect, DetailRows, InquiryPage, ItemList, ReactiveFormsModule],
  template: `
    <inquiry-page
      label="cartaconto.autorizzazioni.elencoAutorizzazioni"
      choice="cartaconto.autorizzazioni.selezionaPan"
      [list]="list"
      [render]="render"
      [fields]="filter"
    >
      <item-list
        days
        emptyText="cartaconto.autorizzazioni.nonSonoPresentiMovimenti"
        detailTitle="cartaconto.autorizzazioni.dettagli"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-authorisation><detail-rows [rows]="rows(authorisation)" /></ng-template>
      </item-list>
    </inquiry-page>
    <ng-template #filter>
      <core-select
        required
        label="cartaconto.autorizzazioni.stato"
        [options]="stati()"
        [formControl]="fields.controls.stato"
      />
    </ng-template>
  `,
})
export class CartaContoAutorizzazioniController {
  private readonly reads = inject(LegacyReads);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(CardRender).renderCarte;
  protected readonly fields = new FormGroup({ stato: new FormControl<SelectOption | null>(null) });
  protected readonly stati = signal<readonly SelectOption[]>([]);
  protected readonly list = inquiry({
    texts: TEXTS,
    fields: this.fields,
    subjects: async () => {
      const { carte, stati, defaultStato, defaultIdCarta } = await this.getParametri();
      this.stati.set(serverResultToArray<string>(stati).map((code) => this.option(code)));
      const usual = this.stati().find(({ id }) => id === idOf(defaultStato));
      this.fields.setValue({ stato: usual ?? this.stati()[0] ?? null });
      return serverResultToArray<CartaConto>(carte).map((card) => ({
        ...card,
        predefinito: card.idCarta === defaultIdCarta,
      }));
    },
    period: () => this.getParametri(),
    read: ({ idCarta }, { stato, ...days }) =>
      this.reads.record<Autorizzazioni>(
        'CartaContoAutorizzazioniServices_getMovimenti',
        `${PATH}/carte/${idCarta}/autorizzazioni`,
        TYPE,
        { ...periodQuery(days), stato: stato && ((stato.id as string) || ALL) },
      ),
    items: ({ autorizzazioni }) => serverResultToArray<Autorizzazione>(autorizzazioni).flatMap(byDirection),
  });

  protected readonly entry = ({ data, esercente, stato, ...amounts }: Autorizzazione): ListEntry => ({
    title: esercente ?? '',
    day: data,
    ...signedAmount(amounts),
    icon: cardOutline,
    state: stato ? { text: stato, tone: 'off' } : null,
  });

  protected rows({ stato, transazione }: Autorizzazione): readonly DetailRow[] {
    return [row('stato', stato), row('transazione', transazione)];
  }

  private getParametri(): Promise<RicercaParametri> {
    return this.reads.parameters<RicercaParametri>(
      'CartaContoAutorizzazioniServices_getParametri',
      `${PATH}/ricercaParametri`,
      `${TYPE}RicercaParametri`,
    );
  }

  private option(code: string): SelectOption {
    return { id: idOf(code), label: codeText(this.translate, `${TEXTS}.stati.${code}`) };
  }
}
