/*
 * Lists the mandates of an account, narrowed by schema and state, and completes a single mandate
 * with its details when it is read. AccountList holds the account, the parameters and the query
 * last asked; the form holds what the user is choosing. The summary and the narrowed flag follow
 * the asked query, not the form, so they describe the list on show. Parameters also decide the
 * schemas on offer, the sort order, whether mandates are grouped by state, and whether one can be
 * revoked.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { repeatOutline } from 'ionicons/icons';
import { estraiArray } from '../kastrel-core/utility/lists';
import { ListAccount } from '../kastrel-domain-model/accounts/list-account';
import { ListedOrder } from '../kastrel-domain-model/movement-detail/listed-order';
import { ScreenHeader } from '../kastrel-kit/elements/screen-header/screen-header';
import { CoreSelect } from '../kastrel-kit/fields/select/core-select';
import { AccountList } from '../kastrel-kit/list/account-list';
import { ItemList } from '../kastrel-kit/list/item-list';
import type { ListEntry, ListGroup, StateTone } from '../kastrel-kit/list/list-entry';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { EnabledFunctions } from '../kastrel-orders/functions/enabled-functions';
import { MandatiSDDServices } from './mandati-sdd-services';
import { MANDATE_STATES, Mandate } from './mandate';

/**
 * A choice of the state field that is no mandate state: it switches the filter by state off.
 */
const ALL = '-1';
/**
 * States missing here get the tone "off" in entry.
 */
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

  protected readonly form = new FormGroup({
    schema: new FormControl<string | null>(null),
    stato: new FormControl(ALL, { nonNullable: true }),
  });
  protected readonly list = new AccountList({
    parametri: () => this.services.getParametri('MANDATISDDINFO'),
    // A schema already in the form is kept. Otherwise the first key of schemi is taken, which
    // depends on the parameters being there by then.
    chosen: () => this.form.patchValue({ schema: this.form.value.schema ?? Object.keys(this.schemi())[0] }),
    query: () => this.form.getRawValue(),
    // The state is not sent to the service: it is applied here to the mandates that come back. An
    // absent or empty sort parameter gives "DESC".
    read: async ({ id: contoAddebito }, { schema, stato }) => {
      const ordinamento = this.parametro('DEFAULT.MANDATISDDDISPO.ORDINAMENTO') || 'DESC';
      const mandates = await this.services.getInviati({ contoAddebito, schema, ordinamento });
      return stato === ALL ? mandates : mandates.filter((mandate) => mandate.stato === stato);
    },
    items: (mandates) => mandates,
  });

  /**
   * Each code serves as both value and label: ["A", "B"] becomes { A: "A", B: "B" }.
   */
  protected readonly schemi = computed((): Readonly<Record<string, string>> => {
    const codes = estraiArray<string>(this.parametro('MANDATISDDDISPO.SCHEMA'));
    return Object.fromEntries(codes.map((code) => [code, code]));
  });
  protected readonly hasSchemi = computed(() => !!Object.keys(this.schemi()).length);
  protected readonly stati = computed((): Readonly<Record<string, string>> => ({
    [ALL]: this.text('tutti'),
    ...Object.fromEntries(MANDATE_STATES.map((state) => [state, this.text(state)])),
  }));
  /**
   * Undefined until something has been asked, which keeps the filter line grey and disabled.
   * Schema "A" with every state gives "A · " and the text for "tutti"; when grouped, the state is
   * left out and "A" remains.
   */
  protected readonly summary = computed(() => {
    const { schema, stato = ALL } = this.list.asked() ?? {};
    const parts = [schema, this.isGrouped() ? '' : this.stati()[stato]];
    return this.list.asked() && parts.filter(Boolean).join(' · ');
  });
  protected readonly isNarrowed = computed(() => (this.list.asked()?.stato ?? ALL) !== ALL);

  /** By state, each group closed at first. */
  protected readonly isGrouped = computed(() => !!this.parametro('MANDATISDDINFO.ABILITA_ACCORPAMENTO'));
  /**
   * Groups stand in the order of MANDATE_STATES, and empty ones are dropped. Undefined means no
   * grouping, or no mandates yet.
   */
  protected readonly groups = computed((): readonly ListGroup<Mandate>[] | undefined => {
    const mandates = this.list.items();
    return this.isGrouped() && mandates
      ? MANDATE_STATES.map((state) => ({
          title: this.text(state),
          items: mandates.filter(({ stato }) => stato === state),
        })).filter(({ items }) => items.length)
      : undefined;
  });

  /**
   * A computed that returns a function: a change of grouping yields a new function, and rows that
   * read it as an input are worked out again. A state without a text gets no label at all.
   */
  protected readonly entry = computed(() => {
    const isGrouped = this.isGrouped();
    return (mandate: Mandate): ListEntry => {
      const text = this.stati()[mandate.stato ?? ''];
      return {
        title: mandate.nominativoCreditore ?? '',
        day: isGrouped ? mandate.dataUltimaVariazione : mandate.dataFirma,
        icon: repeatOutline,
        // The heading of a group says it.
        state: text && !isGrouped ? { text, tone: TONES[mandate.stato!] ?? 'off' } : null,
      };
    };
  });
  protected readonly key = ({ id }: Mandate) => id;

  /** Only a mandate that is in force can be revoked, where the bank allows it. */
  protected readonly read = async ({ id }: Mandate): Promise<Mandate> => {
    // The state that decides below is the one in these details, not the one in the row that was
    // tapped.
    const mandate = await this.services.getDettagli({ contoAddebito: this.list.account()?.id }, id);
    const revocabile =
      this.parametro('DEFAULT.MANDATISDDDISPO.FUNZIONE_REVOCA') === 'S' && mandate.stato === 'IN_ESSERE';
    // The function check runs only for a mandate that passed the test above. Both flags go onto a
    // copy, and the mandate from the service stays unchanged.
    const annullabile = revocabile && !!this.functions.checkAbilitazione('MANDATISDDDISPO');
    return { ...mandate, revocabile, annullabile };
  };

  /**
   * Undefined while the parameters are not loaded; callers must cope with that. The cast checks
   * nothing at run time.
   */
  private parametro(name: string) {
    return this.list.parametri()?.parametri[name] as string | undefined;
  }

  /**
   * The language is read for its signal alone: computeds that call this method then run again when
   * it changes.
   */
  private text(state: string): string {
    this.translate.currentLang();
    return this.translate.instant(`mandatisdd.stati.${state}`);
  }
}
