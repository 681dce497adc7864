import { Component, Directive, InjectionToken, computed, effect, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { toServerDate } from '@/core/formats/dates';
import { postloginSettings } from '@/core/session/bank-parameters';
import { bool } from '@/core/session/parameters';
import { toBooleanSafe } from '@/core/utility/utility';
import { CoreInput } from '@/kit/fields/input/core-input';
import { OrderAmount, amountControl } from '@/orders/order/order-amount';
import { OrderDay, dayControl, nextExecution } from '@/orders/order/order-day';
import { orderControls } from '@/orders/order/order-kind';
import { OrderPage } from '@/orders/order/order-page';
import { OrderWizard } from '@/orders/order/order-wizard';
import { Bulletin, BulletinParameters } from './bulletin';
import { BulletinKind, MAV, RAV } from './bulletin-kinds';
import { bulletinRows, dueDate } from './bulletin-rows';

const KIND = new InjectionToken<BulletinKind>('BulletinKind');

/** Pays a MAV or RAV bulletin, identified by its number. */
@Directive()
abstract class BulletinScreen {
  protected readonly kind = inject(KIND);
  /** Whether the bank asks for the due date of a RAV. */
  private readonly settings = postloginSettings({ isRavDue: bool('PAGRAV.GESTISCI_DATASCADENZA') });

  protected readonly form = new FormGroup({
    ...orderControls(),
    numeroBollettino: new FormControl('', Validators.required),
    importo: amountControl(),
    dataScadenza: dayControl('today until chosen'),
    dataPagamento: dayControl(),
  });
  protected readonly order: OrderWizard<BulletinParameters, Bulletin>;

  protected readonly isSP = computed(() => this.order.functionName().endsWith('SP'));
  /** The date field that the form shows; undefined if it has none. */
  protected readonly date = computed((): 'dataScadenza' | 'dataPagamento' | undefined => {
    if (this.isSP()) return 'dataPagamento';
    const isAsked = this.kind.name === 'MAV' || this.settings().isRavDue;
    return isAsked ? 'dataScadenza' : undefined;
  });
  protected readonly saldoVisible = computed(() =>
    this.parameter(`DEFAULT.PAG${this.kind.name}_SALDO_DISPONIBILE`),
  );

  constructor() {
    const { kind } = this;
    const { name, texts, toOutcome } = kind;
    this.order = new OrderWizard<BulletinParameters, Bulletin>({
      state: kind.state,
      wizardName: `${texts}Wz`,
      functionName: ({ parametri }) => `${parametri[`DEFAULT.TIPO${name}`] || `PAG${name}`}`,
      client: inject(kind.client),
      form: this.form,
      texts,
      prefills: kind.prefills,
      draftNeeds: ['contoDiAddebito', 'numeroBollettino', 'importo'],
      shortcuts: () => ({
        sent: `${this.order.functionName()}.${kind.sent}`,
        drafts: `${this.order.functionName()}.NUMBOZZE`,
        readOnly: true,
      }),
      brief: (order) => ({
        title: `${order.numeroBollettino ?? ''}`,
        amount: order.inviato?.importo || order.datiPagamento?.importoBollettino || order.importo,
        date: dueDate(order),
        account: order.contoAddebito,
      }),
      headline: ({ datiPagamento, importo, divisa }) => ({
        amount: datiPagamento?.importoBollettino || importo,
        currency: divisa,
        text: `${texts}.title`,
      }),
      toOrder: () => this.toOrder(),
      fromOrder: (order) => {
        const { numeroBollettino: number, importo = null } = order;
        // A record may contain the number without its leading zeros.
        const whole = number ? kind.toOrder(`${number}`, null).numeroBollettino : '';
        // Drafts, searches and appointments fill the form, but no repeated payments. So the date stays, unless it has
        // passed.
        const day = nextExecution(dueDate(order));
        this.form.patchValue({
          numeroBollettino: `${whole}`,
          importo,
          dataScadenza: day,
          dataPagamento: day,
        });
      },
      toOutcome: toOutcome && ((order) => toOutcome(order, this.isSP())),
      rows: (order) => bulletinRows(order, this.form.controls.contoDiAddebito.value, texts, this.date()),
    });
    // The bank's settings may arrive after the screen has opened.
    effect(() => this.askForDate(this.date()));
  }

  private parameter(key: string): boolean {
    return toBooleanSafe(this.order.parameters()?.parametri[key]);
  }

  private askForDate(wanted: ReturnType<typeof this.date>): void {
    for (const name of ['dataScadenza', 'dataPagamento'] as const) {
      this.form.controls[name][name === wanted ? 'enable' : 'disable']();
    }
  }

  private toOrder(): Bulletin {
    const { numeroBollettino, importo, dataScadenza, dataPagamento } = this.form.value;
    const day = dataPagamento ?? dataScadenza;
    const date = day ? toServerDate(day) : null;
    return {
      ...this.kind.toOrder(numeroBollettino ?? '', date),
      importo,
      datiPagamento: date ? { dataPrenotazione: date, dataScadenza: date } : {},
    };
  }
}

const PARTS = [CoreInput, OrderAmount, OrderDay, OrderPage, ReactiveFormsModule];

@Component({
  selector: 'mav-ctrl',
  providers: [{ provide: KIND, useValue: MAV }],
  host: { class: 'ion-page' },
  imports: PARTS,
  templateUrl: 'templates/bulletin.html',
})
export class MavCtrl extends BulletinScreen {}

@Component({
  selector: 'rav-ctrl',
  providers: [{ provide: KIND, useValue: RAV }],
  host: { class: 'ion-page' },
  imports: PARTS,
  templateUrl: 'templates/bulletin.html',
})
export class RavCtrl extends BulletinScreen {}
