/*
 * Implements the screens for blank and printed postal bulletins. `PostalScreen` does the work for
 * both, and each component merely provides its `KIND`, which decides the fields in use, the state
 * and the wizard's name. `CodeStep` can prefill the form through `openForm`, while `fromOrder`
 * fills it from an existing order. `toOrder` turns it into the order that `OrderWizard` checks and
 * sends. The form holds the fields of both kinds, and the constructor disables those of the other
 * one.
 */
import { Component, Directive, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { toServerDate } from '@/core/formats/dates';
import { GlobalServices } from '@/core/session/global-services';
import { toBooleanSafe } from '@/core/utility/utility';
import { KnownPayee } from '@/domain/payee/known-payee';
import { DisplayField } from '@/kit/elements/display-field/display-field';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { KstStep } from '@/kit/wizard/kst-wizard';
import { WizardService } from '@/kit/wizard/wizard-service';
import { OrderAmount, amountControl } from '@/orders/order/order-amount';
import { OrderDay, dayControl, nextExecution } from '@/orders/order/order-day';
import { orderControls } from '@/orders/order/order-kind';
import { OrderPage } from '@/orders/order/order-page';
import { OrderSlot } from '@/orders/order/order-slot';
import { OrderWizard } from '@/orders/order/order-wizard';
import { ScreenTab, ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';
import { BollettiniPostaliServices } from './bollettini-postali-services';
import { CodeStep } from './code-step';
import { PostalBulletin, PostalParameters } from './postal-bulletin';
import { BIANCO, BLANK, KIND, PREMARCATO, PRINTED } from './postal-kinds';
import { postalRows } from './postal-rows';
import { PrintedCode } from './printed-code';

const TABS = [
  { tab: 'tabBianco', label: 'bollettinipostali.bianco.title', id: 'logged.bollettinipostali.bianco' },
  {
    tab: 'tabPremarcato',
    label: 'bollettinipostali.premarcato.title',
    id: 'logged.bollettinipostali.premarcato',
  },
] as const satisfies readonly ScreenTab[];

/**
 * Compares as text, so the number 674 finds the option with id "674". A missing or unknown id
 * gives null, which leaves the select empty.
 */
const optionOf = (options: readonly SelectOption[], id: unknown) =>
  options.find((option) => option.id === `${id}`) ?? null;

const text = () => new FormControl('', Validators.required);
const option = () => new FormControl<SelectOption | null>(null, Validators.required);

/**
 * Has no selector and is abstract: it serves as the base of the two screens below, which must
 * provide `KIND`.
 */
@Directive()
abstract class PostalScreen {
  /**
   * Has to stay first, because the initialisers of `payee` and `order` read it.
   */
  protected readonly kind = inject(KIND);
  private readonly menuTabs = inject(GlobalServices).menuTabs;
  private readonly wizard = inject(WizardService);

  protected readonly form = new FormGroup({
    ...orderControls(),
    dataEsecuzione: dayControl(),
    ccAccredito: text(),
    importo: amountControl(),
    intestatario: text(),
    causale: text(),
    eseguitoDa: text(),
    indirizzo: text(),
    cap: text(),
    citta: text(),
    provincia: option(),
    numeroBollettino: text(),
    tipoDocumento: option(),
  });

  /**
   * For a printed bulletin the name is a control outside the form that keeps its empty value, so
   * only the account number can signal a different payee.
   */
  private readonly payee = new KnownPayee({
    // A printed bulletin has no field for the name of its payee.
    name: this.kind === BIANCO ? this.form.controls.intestatario : new FormControl(''),
    address: this.form.controls.ccAccredito,
    condivisione: this.form.controls.condivisione,
  });

  protected readonly order: OrderWizard<PostalParameters, PostalBulletin> = new OrderWizard({
    state: `logged.bollettinipostali.${this.kind.name}`,
    wizardName: `${this.kind.name}Wz`,
    functionName: 'BOLLETTINOPOSTALESSB',
    client: inject(BollettiniPostaliServices),
    form: this.form,
    texts: 'bollettinipostali',
    draftNeeds: ['contoDiAddebito', 'ccAccredito', ...this.kind.fields],
    // The query restricts the lists to this kind, because both kinds share the function name and
    // thus the same counters.
    shortcuts: () => ({
      query: { tipologia: this.kind.tipologia },
      sent: 'BOLLETTINOPOSTALESSB.NUMBOLLETTINI_AUTORIZZATI',
      drafts: 'BOLLETTINOPOSTALESSB.NUMBOZZE',
    }),
    brief: (order) => ({
      title: order.intestatario || `${order.idUtenza ?? ''}`,
      payee: `${order.idUtenza ?? ''}`,
      amount: order.importo,
      date: order.dataPagamento,
      account: order.contoAddebito,
    }),
    // Must run before `fromOrder`, which looks up the order's province among these options and
    // would otherwise leave the field empty.
    started: ({ province }) =>
      this.province.set(province.map(({ sigla, descrizione }) => ({ id: sigla, label: descrizione }))),
    toOrder: () => this.toOrder(),
    fromOrder: (order) => this.fromOrder(order),
    // Derives `annullabile` from the status: "INVIATO" and "AUTORIZZATO_NON_REV" give false,
    // anything else true, including a missing status.
    toOutcome: (order) => ({
      ...order,
      annullabile: !['INVIATO', 'AUTORIZZATO_NON_REV'].includes(order.statoDisposizioneSP ?? ''),
    }),
    rows: (order, sentAt) => postalRows(order, this.form.controls.contoDiAddebito.value, sentAt),
  });

  protected readonly tabs = TABS;
  protected readonly types = PRINTED;
  protected readonly province = signal<readonly SelectOption[]>([]);
  /** The tabs tell the two kinds apart. If a tab is missing, the title names the kind. */
  protected readonly label = computed(() =>
    TABS.every(({ tab }) => this.menuTabs().has(tab))
      ? 'bollettinipostali.bollettinoPostale'
      : `bollettinipostali.${this.kind.name}.title`,
  );
  protected readonly saldoVisible = computed(() =>
    toBooleanSafe(this.order.parameters()?.parametri['DEFAULT.BOLLETTINOPOSTALESSB_SALDO_DISPONIBILE']),
  );

  /**
   * Runs after the field initialisers, so the form exists. The controls of the other kind are
   * required, and if they stayed enabled and empty, the form could not become valid. The blank
   * screen disables `numeroBollettino` and `tipoDocumento`.
   */
  constructor() {
    const other = this.kind === BIANCO ? PREMARCATO : BIANCO;
    other.fields.forEach((name) => this.form.controls[name].disable());
  }

  /**
   * Opens the form after `CodeStep`. Null means filling in by hand and leaves the form as it is.
   */
  protected openForm(code: PrintedCode | null): void {
    // The select needs an option object, not the bare type from the code. A type that is not in
    // `PRINTED` becomes null, and the customer has to choose one.
    if (code) this.form.patchValue({ ...code, tipoDocumento: optionOf(PRINTED, code.tipoDocumento) });
    this.wizard.nextStep(this.order.kind.wizardName, 'new');
  }

  /** `form.value` lacks the fields of the other kind, because the constructor disables them. */
  private toOrder(): PostalBulletin {
    const { dataEsecuzione, ccAccredito, eseguitoDa, provincia, tipoDocumento, ...form } = this.form.value;
    const date = dataEsecuzione && toServerDate(dataEsecuzione);
    // A blank bulletin has its type control disabled and sends the fixed 123. A printed one turns
    // the option "674" into the number 674. The chosen day serves as both entry and payment date.
    return {
      tipologia: this.kind.tipologia,
      dataInserimento: date,
      dataPagamento: date,
      tipoDocumento: this.kind === BIANCO ? BLANK : tipoDocumento && Number(tipoDocumento.id),
      idUtenza: ccAccredito,
      intestatario: form.intestatario,
      causale: form.causale,
      esecutore: eseguitoDa,
      importo: form.importo,
      indirizzo: form.indirizzo,
      cap: form.cap,
      citta: form.citta,
      provincia: provincia ? `${provincia.id}` : null,
      numeroBollettino: form.numeroBollettino,
    };
  }

  /**
   * Fills the form from a draft or an earlier order, with empty values for whatever the order
   * lacks.
   */
  private fromOrder(order: PostalBulletin): void {
    // An amount of 0 becomes null, so the field appears empty. The type 123 of a blank bulletin
    // has no option in `PRINTED` and gives null, in a control that is disabled there anyway.
    this.form.patchValue({
      dataEsecuzione: nextExecution(order.dataPagamento),
      ccAccredito: `${order.idUtenza ?? ''}`,
      importo: order.importo || null,
      intestatario: order.intestatario ?? '',
      causale: order.causale ?? '',
      eseguitoDa: order.esecutore ?? '',
      indirizzo: order.indirizzo ?? '',
      cap: order.cap ?? '',
      citta: order.citta ?? '',
      provincia: optionOf(this.province(), order.provincia),
      numeroBollettino: order.numeroBollettino ?? '',
      tipoDocumento: optionOf(PRINTED, order.tipoDocumento),
    });
    // Follows the patch, so that the payee just filled in counts as the known one. The people to
    // notify then stay until the customer changes the payee.
    this.payee.filled();
  }
}

/**
 * Both components use the same template and therefore need the same imports.
 */
const PARTS = [
  CodeStep,
  CoreInput,
  CoreSelect,
  DisplayField,
  KstStep,
  OrderAmount,
  OrderDay,
  OrderPage,
  OrderSlot,
  ReactiveFormsModule,
  ScreenTabs,
  TranslatePipe,
];

/** A blank postal bulletin: the customer fills in everything. */
@Component({
  selector: 'bianco-controller',
  providers: [{ provide: KIND, useValue: BIANCO }],
  host: { class: 'ion-page' },
  imports: PARTS,
  templateUrl: 'templates/postal-bulletin.html',
})
export class BiancoController extends PostalScreen {}

/** A postal bulletin with payee, number and usually amount in print, and a code that contains them. */
@Component({
  selector: 'premarcato-controller',
  providers: [{ provide: KIND, useValue: PREMARCATO }],
  host: { class: 'ion-page' },
  imports: PARTS,
  templateUrl: 'templates/postal-bulletin.html',
})
export class PremarcatoController extends PostalScreen {}
