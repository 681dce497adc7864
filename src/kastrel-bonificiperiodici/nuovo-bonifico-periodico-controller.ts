import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { listOutline } from 'ionicons/icons';
import { Navigation } from '../kastrel-core/navigation/navigation';
import { Payee } from '../kastrel-domain-model/payee/payee';
import { PayeeFields } from '../kastrel-domain-model/payee/payee-fields';
import { Contatto } from '../kastrel-domain-model/rubrica/contatto';
import { IconTile } from '../kastrel-kit/elements/icon-tiles/icon-tiles';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { OrderPage } from '../kastrel-orders/order/order-page';
import { OrderPlace } from '../kastrel-orders/order/order-place';
import { OrderWizard } from '../kastrel-orders/order/order-wizard';
import { PulsantiAzione } from '../kastrel-orders/outcome/pulsanti-azione';
import {
  BonificiPeriodiciFunzioniServices,
  StandingOrderChange,
} from './bonifici-periodici-funzioni-services';
import { BonificiPeriodiciServices } from './bonifici-periodici-services';
import { afterChange, fromChanged, toModifica } from './modifica';
import { ScheduleEntry } from './schedule-entry';
import { ScheduleFields } from './schedule-fields';
import { StandingOrder, StandingOrderParameters } from './standing-order';
import { standingOrderForm, toStandingOrder } from './standing-order-form';
import { summaryRows } from './standing-order-summary';
import { allowedActions, standingOrderTiles } from './standing-order-tiles';

/** The state that each change of an order just sent leads to. */
const STATES: Readonly<Record<StandingOrderChange, string>> = { sospendi: 'S', riattiva: 'A', revoca: 'R' };

/** Sets up a transfer that repeats by itself, or changes one that the bank has already. */
@Component({
  selector: 'nuovo-bonifico-periodico-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreInput,
    OrderPage,
    OrderPlace,
    PayeeFields,
    PulsantiAzione,
    ReactiveFormsModule,
    ScheduleFields,
  ],
  templateUrl: 'templates/nuovo.html',
})
export class NuovoBonificoPeriodicoController {
  private readonly changes = inject(BonificiPeriodiciFunzioniServices);
  private readonly navigation = inject(Navigation);
  private readonly services = inject(BonificiPeriodiciServices);
  private readonly translate = inject(TranslateService);

  /** The order that is changed; nothing while a new one is set up. */
  protected readonly opened = signal<StandingOrder | undefined>(undefined);
  protected readonly isChange = computed(() => !!this.opened());
  protected readonly form = standingOrderForm();
  protected readonly schedule = new ScheduleEntry(this.form, this.isChange);
  protected readonly payee = new Payee(this.form.controls, () => this.schedule.settings().ibanSuddiviso);

  /** Since the order was sent it has been suspended, taken up again or revoked. */
  private readonly state = signal<string | undefined>(undefined);

  protected readonly order: OrderWizard<StandingOrderParameters, StandingOrder> = new OrderWizard({
    state: 'logged.bonificiperiodici.nuovo',
    wizardName: 'periodicoWz',
    functionName: ({ FUNZIONE_MODIFICA }) =>
      this.isChange() ? FUNZIONE_MODIFICA || 'BONIFICORIPETITIVO_MODIFICA' : 'BONIFICORIPETITIVO',
    client: this.services,
    form: this.form,
    texts: 'bonificiperiodici',
    draftNeeds: ['contoDiAddebito', 'nomeBeneficiario', 'causale', 'importo'],
    // Either would make another order of the one that is changed.
    shortcuts: () =>
      this.isChange()
        ? {}
        : { sent: 'BONIFICORIPETITIVO.NUMBONIFICI_AUTORIZZATI', drafts: 'BONIFICORIPETITIVO.NUMBOZZE' },
    whole: async (order) =>
      order.disposizione?.codiceDisposizione
        ? this.services.getDettagli(
            this.form.value.contoDiAddebito?.id,
            order.disposizione.codiceDisposizione,
          )
        : order,
    brief: ({ beneficiario, disposizione, dataInserimento, ordinante }) => ({
      title: beneficiario?.anagrafica ?? '',
      amount: disposizione?.importoBase,
      date: dataInserimento,
      account: Number(ordinante?.contoAddebito),
    }),
    started: (parameters) => this.schedule.begin(parameters),
    accountFields: ({ id, iban, intestazione }) => ({
      ordinante: { contoAddebito: id, codiceIban: iban, anagrafica: intestazione },
    }),
    toOrder: () => {
      this.schedule.renewDay();
      // The return key sends a form whose amount has not been left.
      this.schedule.followAmount();
      return toStandingOrder(this.form.getRawValue(), this.schedule.settings());
    },
    changes: (order) => this.opened.set(order),
    fromOrder: (order) => {
      this.schedule.fill(order);
      this.payee.filled();
    },
    fromContact: (contact) => this.payee.take(contact as Contatto),
    picksFromHeader: () => !this.isChange(),
    check: async (order) => {
      const opened = this.opened();
      return opened
        ? fromChanged(opened, await this.services.validateModifica(toModifica(opened, order)))
        : this.services.validate(order);
    },
    toOutcome: (order) => {
      const opened = this.opened();
      const whole = opened ? afterChange(opened, this.order.checked()!, order) : order;
      const contoAddebito = whole.ordinante?.contoAddebito ?? this.form.getRawValue().contoDiAddebito?.id;
      return { ...whole, ordinante: { ...whole.ordinante, contoAddebito } };
    },
    rows: (order, sentAt) =>
      summaryRows(
        this.withState(order),
        sentAt,
        this.form.getRawValue().contoDiAddebito?.label,
        this.translate.currentLang(),
      ),
  });

  protected readonly tiles = computed((): readonly IconTile[] => {
    const sent = this.order.sent()?.order;
    if (!sent) return [];
    const order = this.withState(sent);
    return [
      ...standingOrderTiles({ ...allowedActions(order), modificabile: false }, (action) =>
        this.change(action as StandingOrderChange, order),
      ),
      {
        label: 'bonificiperiodici.movimentiContabili',
        icon: listOutline,
        run: () =>
          this.navigation.navigateTo('logged.bonificiperiodici.movimenti_contabili', { pagamento: order }),
      },
    ];
  });

  protected isPrintable({ disposizione, ordinante }: StandingOrder): boolean {
    return !!(disposizione?.codiceDisposizione && ordinante?.contoAddebito);
  }

  private async change(action: StandingOrderChange, order: StandingOrder): Promise<void> {
    const { parametri } = this.order.parameters()!;
    if (await this.changes.azione(action, order, parametri)) this.state.set(STATES[action]);
  }

  private withState(order: StandingOrder): StandingOrder {
    const statoDisposizione = this.state();
    if (!statoDisposizione) return order;
    const descrizioneStato = this.translate.instant(`bonificiperiodici.stati.${statoDisposizione}`);
    return { ...order, disposizione: { ...order.disposizione, statoDisposizione, descrizioneStato } };
  }
}
