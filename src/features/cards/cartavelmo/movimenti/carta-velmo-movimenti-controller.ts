import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { cardOutline } from 'ionicons/icons';
import type { ServerDate } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { CardRender } from '@/domain/accounts/card-render';
import { inquiry, legacySaldo, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { cardMask } from '@/domain/accounts/card-mask';

const PATH = '/carte';
const row = detailRowFactory('cartavelmo.movimenti');

interface PrepaidCard {
  readonly idCarta: string;
  readonly numeroCarta: string;
  readonly scadenzaCarta?: ServerDate;
}

interface SaldoMovimenti {
  readonly saldoValuta: { readonly importo?: string | null };
  readonly movimenti?: readonly Movement[] | Movement | null;
}

interface Movement {
  readonly descrizione?: string | null;
  readonly operazione?: {
    readonly dataOra?: ServerDate;
    readonly importo?: string | null;
    readonly divisa?: string | null;
  } | null;
  readonly valuta?: { readonly dataOra?: ServerDate } | null;
}

/** Balance and movements of a prepaid card. */
@Component({
  selector: 'carta-velmo-movimenti-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, InquiryPage, ItemList],
  template: `
    <inquiry-page
      saldoVisible
      label="cartavelmo.movimenti.movimentiCarte"
      choice="cartavelmo.movimenti.carte"
      [list]="list"
      [render]="render"
    >
      <item-list
        days
        emptyText="cartavelmo.movimenti.nonSonoPresentiMovimenti"
        detailTitle="cartavelmo.movimenti.dettagli"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-movement><detail-rows [rows]="rows(movement)" /></ng-template>
      </item-list>
    </inquiry-page>
  `,
})
export class CartaVelmoMovimentiController {
  private readonly mask = cardMask();
  private readonly reads = inject(LegacyReads);
  private readonly cards = inject(CardRender);

  protected readonly render = (card: PrepaidCard) =>
    this.cards.renderCarteVelmo({ ...card, numeroCarta: this.mask(card.numeroCarta) });
  protected readonly list = inquiry({
    texts: 'cartavelmo.movimenti',
    subjects: ['CartaVelmoMovimentiServices_getCarte', PATH, 'kastrel.hb.ws.carte.carta'],
    none: 'cartaconto.noCarteAbilitate',
    period: 'CARTAVELMO.INFORMATIVA',
    read: async ({ idCarta }: PrepaidCard, days) => {
      const answer = await this.reads.record<SaldoMovimenti>(
        'CartaVelmoMovimentiServices_getSaldoMovimenti',
        `${PATH}/${idCarta}/saldoMovimenti`,
        'kastrel.hb.ws.carte.saldoMovimentiCarta',
        periodQuery(days),
      );
      if (!answer.saldoValuta) throw new TypeError('The response contains no balance');
      return answer;
    },
    items: ({ movimenti }) => serverResultToArray<Movement>(movimenti),
    saldo: (_, answer) => answer && legacySaldo(answer.saldoValuta.importo),
  });

  protected readonly entry = ({ descrizione, operazione }: Movement): ListEntry => ({
    title: descrizione ?? '',
    day: operazione?.dataOra,
    amount: operazione?.importo,
    currency: operazione?.divisa,
    icon: cardOutline,
  });

  protected rows({ descrizione, operazione, valuta }: Movement): readonly DetailRow[] {
    return [
      row('dataOperazione', operazione?.dataOra, 'day'),
      row('dataValuta', valuta?.dataOra, 'day'),
      row('descrizione', descrizione),
      row('importo', operazione?.importo, 'amount', { currency: operazione?.divisa }),
    ];
  }
}
