/*
 * Shows the insurance policy that belongs to the selected account. The account list receives
 * functions that supply the accounts with the bank's parameters and read a policy by account ID;
 * the template then passes the policy to rows(). The same parameters decide, through isOn(), which
 * rows are hidden and whether the print button appears. Printing fetches a document for the
 * account that is selected at that moment.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { stateParams } from '@/core/navigation/navigation';
import { accountLabel, isSameId } from '@/core/utility/lists';
import { toBooleanSafe } from '@/core/utility/utility';
import { AccountRender } from '@/domain/accounts/account-render';
import { askedFirst } from '@/domain/inquiry/asked-first';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { InquiryRecord } from '@/domain/inquiry/inquiry-record';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { AccountRows } from '@/kit/elements/rows/account-rows';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { AccountList } from '@/kit/list/account-list';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { AssicurazioniServices, Polizza } from './assicurazioni-services';

const row = detailRowFactory('assicurazioni');

/** Details and value of one of the customer's insurance policies. */
@Component({
  selector: 'assicurazioni-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AccountRows, InquiryPage, InquiryRecord, IonButton, TranslatePipe],
  template: `
    <inquiry-page
      sharable
      label="assicurazioni.Titolo"
      choice="assicurazioni.conto.label"
      [list]="list"
      [render]="render"
    >
      <inquiry-record emptyText="assicurazioni.nessunaPolizza" [list]="list">
        <ng-template let-policy>
          <account-rows [rows]="rows(policy)" />
          @if (isOn('POLIZZEBANCAASS.STAMPA_ELENCO')) {
            <ion-button expand="block" fill="outline" (click)="stampaDettaglio()">
              {{ 'assicurazioni.stampaDettaglio' | translate }}
            </ion-button>
          }
        </ng-template>
      </inquiry-record>
    </inquiry-page>
  `,
})
export class AssicurazioniController {
  private readonly prints = inject(StampaServices);
  private readonly services = inject(AssicurazioniServices);
  /**
   * ID of the account named in the navigation, read once on creation. It is used only to order the
   * accounts.
   */
  private readonly asked = stateParams('logged.assicurazioni').idRapporto;

  protected readonly render = inject(AccountRender).smartSelectorRender;
  protected readonly list = new AccountList({
    texts: 'assicurazioni',
    // The accounts are taken out of their { rapporto } wrappers so that askedFirst() can compare
    // IDs directly, and are wrapped again afterwards. Further fields of the original wrappers are
    // lost on the way, so anything the list should need from them must be added here.
    parametri: async () => {
      const { rapporti, parametri } = await this.services.getParametri();
      const accounts = rapporti.map(({ rapporto }) => rapporto);
      const first = askedFirst(accounts, ({ id }) => isSameId(id, this.asked));
      return { parametri, rapporti: first.map((rapporto) => ({ rapporto })) };
    },
    // No balance is supplied for the accounts on this page.
    saldo: () => null,
    read: ({ id }) => this.services.getDettaglio({ codiceRapporto: id }),
    // The service returns one policy per account, while the list works with several items, so the
    // policy becomes a list of one.
    items: (policy) => [policy],
  });

  /**
   * Called from the template, so it runs again on change detection and must stay cheap and free of
   * side effects. Product, dates and amounts may be missing from a policy; their rows then receive
   * undefined instead of causing an error.
   */
  protected rows(policy: Polizza): readonly DetailRow[] {
    const { numeroPolizza, numeroProposta, prodotto, date, importi } = policy;
    // A hidden row stays in the array and only carries a flag. 'VIS_RAPPORTO', for example, looks
    // up 'DEFAULT.POLIZZEBANCAASS.VIS_RAPPORTO'.
    const hiddenUnless = (name: string) => ({ hidden: !this.isOn(`DEFAULT.POLIZZEBANCAASS.${name}`) });
    return [
      row('labelDettaglio', null, 'text', { heading: true }),
      row('rapporto', accountLabel(this.list.account() ?? {}), 'account', hiddenUnless('VIS_RAPPORTO')),
      row('numeroPolizza', numeroPolizza),
      row('numeroProposta', numeroProposta, 'text', { dash: true }),
      row('prodotto', prodotto?.descrizione),
      row('dataScadenza', date?.scadenza, 'day', hiddenUnless('VIS_DATASCADENZA')),
      row('labelSaldoPolizza', null, 'text', { heading: true }),
      row('totaleVersato', importi?.totaleVersato, 'amount'),
      row('totaleRiscatti', importi?.totaleRiscatti, 'amount', hiddenUnless('VIS_TOTRISCATTO')),
      row('rataValutato', importi?.rataValutato, 'amount'),
    ];
  }

  /**
   * Expects the full parameter name, because the prefixes differ: the print button's parameter has
   * no 'DEFAULT.' in front. Can be called before the parameters have arrived.
   */
  protected isOn(parameter: string): boolean {
    return toBooleanSafe(this.list.parametri()?.parametri?.[parameter]);
  }

  protected stampaDettaglio(): void {
    // Relies on a selected account, which is why the button sits inside the template of a policy.
    // The ID selects the document and, as text, is also handed to the print service: 42 becomes
    // '42'.
    const { id } = this.list.account()!;
    void this.prints.apriDocumento(() => this.services.downloadDocumento({ codiceRapporto: id }), `${id}`);
  }
}
