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

/** The mandates that allow creditors to debit one of the customer's accounts. */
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

  /** A single scheme has an empty id, so that the filter's summary doesn't mention it. */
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

  /**
   * The bank may want the mandates grouped by state. Unknown states come last instead of being left out, because such
   * mandates may debit the account, too.
   */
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
        detailDay: mandate.dataFirma ?? '',
        named: true,
        // The heading of the group already shows the state.
        state: text && !isGrouped ? { text, tone: TONES[mandate.stato!] ?? 'off' } : null,
      };
    };
  });
  protected readonly key = ({ id }: Mandate) => id;

  /** Adds whether the mandate can be revoked: it must be in force, and the bank must allow it. */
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
