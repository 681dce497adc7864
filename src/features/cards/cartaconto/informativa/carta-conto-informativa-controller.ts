import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { cardOutline } from 'ionicons/icons';
import type { ServerDate } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import { CardRender } from '@/domain/accounts/card-render';
import { inquiry, legacySaldo, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { ACCOUNT, LegacyAccount } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';

const PATH = '/informativa/rapporti';
const row = detailRowFactory('cartaconto.informativa');

interface Informativa {
  readonly saldoDisponibile?: string | null;
  readonly listCartaConto?: readonly Movement[] | Movement | null;
}

interface Movement {
  readonly date?: ServerDate;
  readonly esercenteDesc?: string | null;
  /** Always positive: `dareAvere` gives the direction. */
  readonly importo?: string | null;
  /** True for incoming money. */
  readonly dareAvere?: boolean | string | null;
  readonly stateMovimento?: string | null;
  readonly tranzactionType?: string | null;
}

/** Movements and balance of a card with an account. */
@Component({
  selector: 'carta-conto-informativa-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, InquiryPage, ItemList],
  template: `
    <inquiry-page
      saldoVisible
      label="cartaconto.informativa.informativa"
      choice="cartaconto.informativa.conto"
      [list]="list"
      [render]="render"
    >
      <item-list
        days
        emptyText="cartaconto.informativa.nonSonoPresentiMovimenti"
        detailTitle="cartaconto.informativa.dettagli"
        [list]="list"
        [entry]="entry"
      >
        <ng-template let-movement><detail-rows [rows]="rows(movement)" /></ng-template>
      </item-list>
    </inquiry-page>
  `,
})
export class CartaContoInformativaController {
  private readonly reads = inject(LegacyReads);

  protected readonly render = inject(CardRender).renderRapportiIban;
  protected readonly list = inquiry({
    texts: 'cartaconto.informativa',
    subjects: ['CartaContoInformativaServices_getRapporti', PATH, ACCOUNT],
    period: 'CARTACONTO.INFORMATIVA',
    read: ({ idRapporto }: LegacyAccount, days) =>
      this.reads.record<Informativa>(
        'CartaContoInformativaServices_getInformative',
        `${PATH}/${idRapporto}/informativa`,
        'kastrel.hb.ws.informativa.cartaContoInformativa',
        periodQuery(days),
      ),
    items: ({ listCartaConto }) => serverResultToArray<Movement>(listCartaConto),
    saldo: (_, answer) => answer && legacySaldo(answer.saldoDisponibile),
  });

  protected readonly entry = ({ date, esercenteDesc, importo, dareAvere }: Movement): ListEntry => {
    const income = toBooleanSafe(dareAvere);
    return {
      title: esercenteDesc ?? '',
      day: date,
      amount: income ? importo : -Number(importo),
      income,
      icon: cardOutline,
    };
  };

  protected rows({ stateMovimento, tranzactionType }: Movement): readonly DetailRow[] {
    return [row('stato', stateMovimento), row('transazione', tranzactionType)];
  }
}
