import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { linkOutline } from 'ionicons/icons';
import { breakAfter } from '@/core/formats/plain-text';
import { estraiArray } from '@/core/utility/lists';
import { translate } from '@/core/utility/utility';
import { ListAccount } from '@/domain/accounts/list-account';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { ListedOrder } from '@/domain/movement-detail/listed-order';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { AccountList } from '@/kit/list/account-list';
import { AmountFields } from '@/kit/list/amount-fields';
import { givenPeriod } from '@/kit/list/given-period';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry, StateTone } from '@/kit/list/list-entry';
import { ListFilter } from '@/kit/list/list-filter';
import type { PaymentLink } from './payment-link';
import { ZovuzServices } from './zovuz-services';

/** Tones by state. Any other state means that the link has ended without a payment. */
const TONES: readonly (readonly [states: RegExp, tone: StateTone])[] = [
  [/^(EXECUTED|ACCEPTED)$/, 'active'],
  [/^IN_ERROR|^NOT_EXECUTED/, 'wrong'],
  [/^(TO_|SUBMITTED|AUTHORIZED|TAKEN_|SUSPENDED|SCT_.*REQUEST)/, 'waiting'],
];

/** The links that the customer has sent from an account. */
@Component({
  selector: 'zovuz-elenco-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    AmountFields,
    CoreSelect,
    IonContent,
    ItemList,
    ListAccount,
    ListedOrder,
    ListFilter,
    ReactiveFormsModule,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class ZovuzElencoController {
  private readonly leave = exitToHome();
  private readonly services = inject(ZovuzServices);
  private readonly translate = inject(TranslateService);

  protected readonly fields = new FormGroup({
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    stato: new FormControl<readonly SelectOption[]>([], { nonNullable: true }),
  });
  protected readonly list = new AccountList({
    texts: 'zovuz.filtri',
    fields: this.fields,
    parametri: async () => {
      const parameters = await this.services.getParametri();
      if (parameters.rapporti?.length === 0) void this.leave('cartaconto.noRapportiAbilitati');
      return parameters;
    },
    usualPeriod: ({ parametri }) => givenPeriod(parametri, 'ZOVUZ'),
    keepsPeriod: true,
    read: ({ id }, { dataIniziale, dataFinale, importoDa, importoA, stato }) =>
      this.services.getPagamenti({
        codiceRapporto: id,
        dataIniziale,
        dataFinale,
        // Zero and an unreadable amount mean no limit.
        importoMinimale: importoDa || null,
        importoMassimale: importoA || null,
        stato: stato.map((group: SelectOption) => group.id).join(',') || null,
      }),
    items: (links) => links,
  });

  protected readonly stati = computed(() => {
    this.translate.currentLang();
    const codes = this.list.parametri()?.parametri['ZOVUZ.FILTRO_STATI'];
    return estraiArray(codes as readonly string[] | undefined).map((id): SelectOption => ({
      id,
      label: translate(this.translate, `zovuz.statusGroup.${id}`, id),
    }));
  });

  protected readonly entry = computed(() => {
    this.translate.currentLang();
    return (link: PaymentLink): ListEntry => {
      const { beneficiario, contattoBeneficiario, importo, divisa, statoBonifico: state } = link;
      return {
        title: beneficiario || contattoBeneficiario || '',
        named: !!beneficiario,
        icon: beneficiario ? undefined : linkOutline,
        kind: beneficiario && breakAfter('@', contattoBeneficiario ?? ''),
        day: link.dataInvio,
        amount: importo,
        currency: divisa,
        state: state
          ? {
              text: translate(this.translate, `zovuz.stati.${state}`, state),
              tone: TONES.find(([states]) => states.test(state))?.[1] ?? 'off',
            }
          : null,
      };
    };
  });
  protected readonly key = ({ idZovuz }: PaymentLink) => idZovuz;
  protected readonly read = (link: PaymentLink) => this.services.getDettaglio(link);
}
