import { ChangeDetectionStrategy, Component, Signal, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline } from 'ionicons/icons';
import { memoizeByObject } from '@/core/formats/memoize';
import { Navigation } from '@/core/navigation/navigation';
import type { ParameterMap } from '@/core/session/parameters';
import { accountLabel } from '@/core/utility/lists';
import { ListAccount } from '@/domain/accounts/list-account';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry, StateTone } from '@/kit/list/list-entry';
import { BonificiPeriodiciServices } from './bonifici-periodici-services';
import type { StandingOrder } from './standing-order';
import { StandingOrderDetail } from './standing-order-detail';
import {
  StandingOrderFilter,
  standingOrderFields,
  standingOrderQuery,
  usualPeriod,
} from './standing-order-filter';

const TONES: Readonly<Record<string, StateTone>> = { A: 'active', S: 'waiting', E: 'wrong' };

/** Adds to the bank's details of an order what only the list knows. */
const withAccount = memoizeByObject(
  (order: StandingOrder, ordinante: StandingOrder['ordinante'], nomeConto: string) => ({
    ...order,
    ordinante,
    nomeConto,
    tipoDisposizione: 'BONIFICORIPETITIVO',
  }),
);

/** The standing orders of one of the customer's accounts. */
@Component({
  selector: 'elenco-bonifici-periodici-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    CoreIcon,
    IonContent,
    ItemList,
    ListAccount,
    ScreenHeader,
    StandingOrderDetail,
    StandingOrderFilter,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class ElencoBonificiPeriodiciController {
  private readonly navigation = inject(Navigation);
  private readonly services = inject(BonificiPeriodiciServices);

  protected readonly icon = addOutline;
  protected readonly list = new AccountList({
    texts: 'bonificiperiodici.filtri',
    fields: standingOrderFields(),
    parametri: () => this.services.getParametri(),
    usualPeriod: ({ parametri }) => usualPeriod(parametri),
    read: ({ id }, criteria) =>
      this.services.getInviati({ codiceRapporto: id, ...standingOrderQuery(criteria, this.parametri()) }),
    items: (orders) => orders,
  });
  protected readonly parametri: Signal<ParameterMap> = computed(() => this.list.parametri()?.parametri ?? {});

  protected readonly entry = (order: StandingOrder): ListEntry => {
    const { importoBase, descrizionePeriodo, descrizioneStato, statoDisposizione } = order.disposizione ?? {};
    return {
      title: order.beneficiario?.anagrafica ?? '',
      kind: [descrizionePeriodo, order.descrizioneMotivazioneOrdine].filter(Boolean).join(' · '),
      day: order.dataInserimento,
      amount: importoBase,
      named: true,
      state: descrizioneStato
        ? { text: descrizioneStato, tone: TONES[statoDisposizione ?? ''] ?? 'off' }
        : null,
    };
  };
  protected readonly key = ({ disposizione }: StandingOrder) => disposizione?.codiceDisposizione;
  protected readonly read = async ({ disposizione, ordinante }: StandingOrder): Promise<StandingOrder> => {
    const account = this.list.account()!;
    const order = await this.services.getDettagli(account.id, disposizione?.codiceDisposizione);
    return withAccount(order, ordinante, accountLabel(account));
  };

  protected nuovoBonifico(): void {
    void this.navigation.navigateTo('logged.bonificiperiodici.nuovo');
  }
}
