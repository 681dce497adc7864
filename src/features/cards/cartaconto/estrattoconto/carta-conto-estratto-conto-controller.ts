import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { documentTextOutline } from 'ionicons/icons';
import { ServerDate, formatDate } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { CardRender } from '@/domain/accounts/card-render';
import { inquiry, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { CARD, CartaConto } from '../carta-conto';
import { Balance, GraficoEstrattoConto } from './grafico-estratto-conto';

const PATH = '/cartacontoestrattoconto/carte';
const TEXTS = 'cartaconto.estrattoconto';

interface EstrattoConto {
  readonly comunicazioni?: readonly Statement[] | Statement | null;
  readonly saldi?: readonly Balance[] | Balance | null;
}

interface Statement {
  readonly data?: ServerDate;
  readonly idDocumento: string;
  /** "false" until the customer opens the statement. */
  readonly presaVisione?: string | null;
}

/** Statements of a card with an account, and a chart of its balance. */
@Component({
  selector: 'carta-conto-estratto-conto-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [GraficoEstrattoConto, InquiryPage, ItemList],
  template: `
    <inquiry-page
      label="cartaconto.estrattoconto.estrattoConto"
      choice="cartaconto.estrattoconto.carta"
      [list]="list"
      [render]="render"
    >
      <item-list
        emptyText="cartaconto.estrattoconto.nonSonoPresentiDocumenti"
        [list]="list"
        [entry]="entry"
        [leadsTo]="downloadPDF"
      />
      @if (balances(); as balances) {
        <grafico-estratto-conto [datiGrafico]="balances" />
      }
    </inquiry-page>
  `,
})
export class CartaContoEstrattoContoController {
  private readonly prints = inject(StampaServices);
  private readonly reads = inject(LegacyReads);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(CardRender).renderCarte;
  protected readonly list = inquiry({
    texts: TEXTS,
    subjects: ['CartaContoEstrattoContoServices_getCarte', PATH, CARD],
    none: 'cartaconto.noCarteAbilitate',
    period: 'CARTACONTO.ESTRATTOCONTO',
    read: ({ idCarta }: CartaConto, days) =>
      this.reads.record<EstrattoConto>(
        'CartaContoEstrattoContoServices_getMovimenti',
        `${PATH}/${idCarta}/estrattoconto`,
        'kastrel.hb.ws.cartacontoestrattoconto.cartaContoEstrattoConto',
        periodQuery(days),
      ),
    items: ({ comunicazioni }) => serverResultToArray<Statement>(comunicazioni),
  });
  protected readonly balances = computed(() => {
    const balances = serverResultToArray<Balance>(this.list.answer()?.saldi);
    return balances.length ? balances : undefined;
  });

  protected readonly entry = ({ data, presaVisione }: Statement): ListEntry => ({
    title: formatDate(data, this.translate.currentLang(), 'dd MMMM yyyy'),
    value: this.translate.instant(`${TEXTS}.pdf`),
    icon: documentTextOutline,
    state:
      presaVisione === 'false'
        ? { text: `${TEXTS}.nonConsultato`, tone: 'waiting' }
        : { text: `${TEXTS}.consultato`, tone: 'off' },
  });

  /** Sends the period of the loaded list: the customer may have changed the dates since. */
  protected readonly downloadPDF = ({ idDocumento }: Statement): void => {
    const path = `${PATH}/${this.list.account()!.idCarta}/documenti/${idDocumento}/pdf`;
    const days = periodQuery(this.list.criteria.applied()!);
    void this.prints.apriDocumento(() => this.reads.document(path, days));
  };
}
