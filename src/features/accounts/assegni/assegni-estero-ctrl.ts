import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { bool, readParameters } from '@/core/session/parameters';
import { AccountRender } from '@/domain/accounts/account-render';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { AssegniServices, AssegnoEstero } from './assegni-services';
import { ChequeLegend } from './cheque-legend';
import { LEGENDA_ESTERO, statoEstero } from './cheque-states';

const SETTINGS = { hasLegend: bool('ASSEGNIESTEROSITUAZIONE.MOSTRA_LEGENDA') };
/** States of blocked cheques for which the bank gives a reason. */
const BLOCKED = ['B', '1', '2', '3'];

/** The cheques of an account in a foreign currency. */
@Component({
  selector: 'assegni-estero-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [ChequeLegend, DetailRows, InquiryPage, IonButton, ItemList, TranslatePipe],
  templateUrl: 'templates/assegni-estero.html',
})
export class AssegniEsteroCtrl {
  private readonly prints = inject(StampaServices);
  private readonly services = inject(AssegniServices);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(AccountRender).smartSelectorRender;
  protected readonly legend = LEGENDA_ESTERO;
  protected readonly list = new AccountList({
    texts: 'assegni',
    parametri: async () => {
      const { rapportiEstero, parametri } = await this.services.getParameters();
      return { parametri, rapporti: rapportiEstero ?? [] };
    },
    read: (account) => this.services.getAssegniEstero(account),
    items: ({ assegni }) => assegni,
  });
  protected readonly hasLegend = computed(
    () => readParameters(SETTINGS, this.list.parametri()?.parametri ?? {}).hasLegend,
  );
  protected readonly total = computed((): readonly DetailRow[] => [
    { label: 'assegni.numAssegniEstero', value: this.list.value()?.length, dash: true },
  ]);

  protected readonly entry = ({ numero, stato, importo, divisa }: AssegnoEstero): ListEntry => {
    const { colour, text } = statoEstero(stato);
    return {
      title: `${this.translate.instant('assegni.numeroAssegno')} ${numero ?? ''}`,
      kind: text,
      amount: importo,
      currency: divisa,
      colour,
    };
  };

  protected rows({ stato, descrizioneBlocco, note }: AssegnoEstero): readonly DetailRow[] {
    const hidden = !BLOCKED.includes(stato);
    return [
      { label: 'assegni.motivoBlocco', value: descrizioneBlocco, hidden },
      { label: 'assegni.note', value: note, hidden },
    ];
  }

  protected stampaDettaglio(cheque: AssegnoEstero): void {
    const account = this.list.account()!;
    void this.prints.apriDocumento(() => this.services.stampaDettaglioEstero(account, cheque));
  }
}
