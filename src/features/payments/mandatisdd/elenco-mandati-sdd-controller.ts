import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { accountLabel, estraiArray } from '@/core/utility/lists';
import { translate } from '@/core/utility/utility';
import { ListAccount } from '@/domain/accounts/list-account';
import { ListedOrder } from '@/domain/movement-detail/listed-order';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSelect, EVERY_OPTION, SelectOption } from '@/kit/fields/select/core-select';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry, ListGroup, StateTone } from '@/kit/list/list-entry';
import { ListFilter } from '@/kit/list/list-filter';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { MandatiSDDServices } from './mandati-sdd-services';
import { MANDATE_STATES, Mandate } from './mandate';

const TONES: Readonly<Record<string, StateTone>> = {
  IN_ESSERE: 'active',
  NON_CONFERMATO: 'waiting',
  SOSPESO: 'waiting',
};

/** Who may debit one of the customer's accounts by himself. */
@Component({
  selector: 'elenco-mandati-sdd-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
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
export class ElencoMandatiSDDController {
  private readonly functions = inject(EnabledFunctions);
  private readonly services = inject(MandatiSDDServices);
  private readonly translate = inject(TranslateService);

  protected readonly fields = new FormGroup({
    schema: new FormControl<SelectOption | null>(null),
    stato: new FormControl(EVERY_OPTION),
  });
  protected readonly list = new AccountList({
    texts: 'mandatisdd.filtri',
    fields: this.fields,
    parametri: () => this.services.getParametri('MANDATISDDINFO'),
    chosen: () => this.fields.patchValue({ schema: this.fields.value.schema ?? this.schemi()[0] }),
    read: async ({ id: contoAddebito }, { schema, stato }) => {
      const ordinamento = this.parametro('DEFAULT.MANDATISDDDISPO.ORDINAMENTO') || 'DESC';
      const mandates = await this.services.getInviati({ contoAddebito, schema: schema?.label, ordinamento });
      return stato?.id ? mandates.filter((mandate) => mandate.stato === stato.id) : mandates;
    },
    items: (mandates) => mandates,
  });

  /** The only one there is hides nothing. */
  protected readonly schemi = computed(() =>
    estraiArray<string>(this.parametro('MANDATISDDDISPO.SCHEMA')).map((code, _, all): SelectOption => ({
      id: all.length > 1 ? code : '',
      label: code,
    })),
  );
  protected readonly stati = computed((): readonly SelectOption[] => [
    { id: '', label: this.text('tutti') },
    ...MANDATE_STATES.map((id) => ({ id, label: this.text(id) })),
  ]);

  /** By state, each group closed at first. States that the app does not know come last: those mandates debit, too. */
  protected readonly isGrouped = computed(() => !!this.parametro('MANDATISDDINFO.ABILITA_ACCORPAMENTO'));
  protected readonly groups = computed((): readonly ListGroup<Mandate>[] | undefined => {
    const mandates = this.list.value();
    if (!this.isGrouped() || !mandates) return undefined;
    const stateOf = ({ stato }: Mandate): string => stato || '-';
    return [...new Set([...MANDATE_STATES, ...mandates.map(stateOf)])]
      .map((state) => ({
        title: this.text(state),
        items: mandates.filter((mandate) => stateOf(mandate) === state),
      }))
      .filter(({ items }) => items.length);
  });

  protected readonly entry = computed(() => {
    const isGrouped = this.isGrouped();
    return (mandate: Mandate): ListEntry => {
      const text = this.stati().find(({ id }) => id && id === mandate.stato)?.label;
      return {
        title: mandate.nominativoCreditore ?? '',
        day: isGrouped ? mandate.dataUltimaVariazione : mandate.dataFirma,
        named: true,
        // The heading of a group says it.
        state: text && !isGrouped ? { text, tone: TONES[mandate.stato!] ?? 'off' } : null,
      };
    };
  });
  protected readonly key = ({ id }: Mandate) => id;

  /** Only a mandate that is in force can be revoked, where the bank allows it. */
  protected readonly read = async ({ id }: Mandate): Promise<Mandate> => {
    const account = this.list.account()!;
    const mandate = await this.services.getDettagli({ contoAddebito: account.id }, id);
    const revocabile =
      this.parametro('DEFAULT.MANDATISDDDISPO.FUNZIONE_REVOCA') === 'S' && mandate.stato === 'IN_ESSERE';
    const annullabile = revocabile && !!this.functions.checkAbilitazione('MANDATISDDDISPO');
    return { ...mandate, nomeConto: accountLabel(account), revocabile, annullabile };
  };

  private parametro(name: string) {
    return this.list.parametri()?.parametri[name] as string | undefined;
  }

  private text(state: string): string {
    const name = state.toLowerCase().replace(/_(.)/g, (_, letter: string) => letter.toUpperCase());
    return translate(this.translate, `mandatisdd.stati.${name}`, state);
  }
}
