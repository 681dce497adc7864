import { TemplateRef, computed, inject, signal } from '@angular/core';
import { latest } from '../../kastrel-core/async/latest';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { shareclean } from '../../kastrel-core/formats/text-filters';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { SaldoServices } from '../../kastrel-core/session/saldo-services';
import { Saldo } from '../../kastrel-core/session/types';
import { estraiRapporti, ordinaArrayPerKey } from '../../kastrel-core/utility/lists';
import { logError } from '../../kastrel-core/utility/log-error';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { WizardService } from '../../kastrel-kit/wizard/wizard-service';
import { AuthServices } from '../approval/auth-services';
import { EsitoAutorizzazione } from '../approval/authorisation';
import { OperationApproval } from '../approval/operation-approval';
import { FormState } from './form-state';
import { Order, OrderParameters, OrderPrefill, givenOrder } from './order';
import { OrderDrafts, Shortcut } from './order-drafts';
import { Conto, OrderControls, OrderHeadline, OrderKind } from './order-kind';
import type { PlaceName } from './order-place';
import { ScreenSteps } from './screen-steps';

type Places<O> = Readonly<Partial<Record<PlaceName, TemplateRef<{ $implicit: O }>>>>;

/**
 * The road of an order from its parameters to its outcome: fill, check, approve, see what came of it. Made
 * while the screen is created; `<order-page>` shows it.
 *
 *     protected readonly order = new OrderWizard({ functionName: 'BONIFICOGIRO', client: …, form: …, … });
 */
export class OrderWizard<P extends OrderParameters, O extends Order> {
  private readonly auth = inject(AuthServices);
  private readonly balances = inject(SaldoServices);
  private readonly global = inject(GlobalServices);
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly wizard = inject(WizardService);

  readonly parameters = signal<P | undefined>(undefined);
  /** The default account first. */
  readonly accounts = signal<readonly Conto[]>([]);
  /** Undefined while it is read, null when it cannot be. */
  readonly balance = signal<Saldo | null | undefined>(undefined);
  readonly shortcuts: OrderDrafts<P, O>;
  readonly form: FormState;
  /** What the screen has of its own on the page. */
  readonly places = signal<Places<O>>({});

  /** The order as the server has checked it: what is shown is what is approved. */
  readonly checked = signal<O | undefined>(undefined);
  readonly approval: OperationApproval<O> = new OperationApproval<O>({
    done: (esito) => this.succeed(esito),
    refused: () => this.steps.tellWhoHasLeft('TRANSACTION.FAIL', this.approval.refusal()),
  });
  readonly sent = signal<{ readonly order: O; readonly at: Date } | undefined>(undefined);

  readonly functionName = computed(() => {
    const { functionName } = this.kind;
    const parameters = this.parameters();
    return typeof functionName === 'string' ? functionName : parameters ? functionName(parameters) : '';
  });
  /** The order on the summary and on the outcome. */
  readonly shown = computed(() => this.sent()?.order ?? this.checked());
  readonly cards = computed(() => {
    const order = this.shown();
    return order ? this.kind.rows(order, this.sent()?.at) : [];
  });
  readonly headline = computed((): (OrderHeadline & { readonly payee?: string }) | undefined => {
    const order = this.shown();
    if (!order) return undefined;
    const { title, amount, currency } = this.kind.brief(order);
    return this.kind.headline?.(order) ?? { amount, currency, payee: title };
  });

  /** A second tap while a request is under way does nothing, whatever the overlay does. */
  private busy = false;
  private oneClick?: Order['idOneClickCollegata'];
  private readonly prefill: OrderPrefill;
  private readonly steps: ScreenSteps;
  private readonly controls: OrderControls;
  private readonly readBalance = latest((id: number) => this.balances.getSaldo(id), this.balance);

  constructor(readonly kind: OrderKind<P, O>) {
    this.prefill = this.navigation.takeParams(kind.state);
    this.steps = new ScreenSteps(kind.wizardName);
    this.shortcuts = new OrderDrafts(kind);
    this.controls = kind.form.controls as unknown as OrderControls;
    this.form = new FormState(kind.form, kind.cost);
    this.controls.contoDiAddebito.valueChanges.subscribe((account) => account && this.accountChosen(account));
    void this.start();
  }

  /** Also the way out of the error step: there is no form without parameters. */
  async start(): Promise<void> {
    const { client, started } = this.kind;
    // Not once the parameters are there: the customer may have left a step before the form by then.
    void this.steps.show(0);
    try {
      const parameters = await client.getParametri();
      const accounts = ordinaArrayPerKey(estraiRapporti(parameters.rapporti), 'predefinito');
      if (!accounts.length || !parameters.parametri) {
        throw new Error('No account to debit');
      }
      this.parameters.set(parameters);
      this.accounts.set(accounts);
      started?.(parameters);
      this.fillAtStart();
    } catch (error) {
      logError('The order screen could not start', error);
      void this.steps.show('errorStep');
    }
  }

  /** A draft stays linked to the form, a sent order is only copied. */
  async use({ order }: Shortcut<O>, isDraft: boolean): Promise<void> {
    const { whole } = this.kind;
    const read = whole ? await this.once(() => whole(order)).catch(() => undefined) : order;
    if (!read) {
      void this.notify.showAlertErrore(undefined, 'generic.elenco.nonDisponibile');
      return;
    }
    this.shortcuts.use(isDraft ? order : null);
    this.oneClick = undefined;
    this.fill(read);
  }

  async saveAsDraft(): Promise<void> {
    const saved = await this.once(() => this.shortcuts.save(this.order()));
    if (saved) await this.reloadShortcuts(true);
  }

  async deleteDraft(draft: Shortcut<O>): Promise<void> {
    if (await this.shortcuts.remove(draft)) await this.reloadShortcuts();
  }

  /** Has the server check the order and say which credential approves it; only then the summary shows. */
  async validateRequest(): Promise<void> {
    const { client, check = (order: O) => client.validate(order) } = this.kind;
    this.form.renewDay();
    await this.once(async () => {
      const checked: O | null = await check(this.shortcuts.withLink(this.order()));
      if (typeof checked !== 'object' || checked?.id == null) {
        void this.notify.showAlertErrore(undefined, 'generic.operazioneRifiutata');
        return;
      }
      await this.approval.start({
        ...this.auth.ordine(this.functionName(), checked.id),
        ...this.kind.operation?.(checked),
      });
      this.checked.set(checked);
      await this.steps.show('summary');
    }).catch((failure: unknown) => {
      // The popup of the failed call has said why; an answer that makes no sense has had none.
      if (failure instanceof TypeError) void this.notify.showAlertErrore();
    });
  }

  /** Back to the form, which has kept everything; the order must be checked again. */
  confirmRequestError(): void {
    this.checked.set(undefined);
    this.wizard.prevStep(this.kind.wizardName, 'new');
    // After a lost connection they tell whether the order has gone out.
    this.readAccount();
  }

  private async succeed(esito: EsitoAutorizzazione<O>): Promise<void> {
    const order = esito.disposizione ?? this.checked()!;
    this.sent.set({ order: this.kind.toOutcome?.(order) ?? order, at: new Date() });
    await this.steps.show('success');
    await this.steps.tellWhoHasLeft('TRANSACTION.DONE', this.kind.brief(order).title);
  }

  private fillAtStart(): void {
    const { prefills } = this.kind;
    const taken = Object.entries(this.prefill).filter(
      ([name]) => prefills?.includes(name as keyof OrderPrefill) ?? true,
    );
    const prefill = Object.fromEntries(taken) as OrderPrefill;
    const given = givenOrder(prefill);
    if (given) {
      const { brief, changes } = this.kind;
      if (prefill.modificaBonifico && changes) {
        const order = given.order as O;
        if (!this.accounts().some(({ id }) => id === brief(order).account)) {
          // Another one would be debited from then on.
          throw new Error('The account of the order to change is not offered');
        }
        changes(order);
      }
      this.fill(given.order as O);
      this.oneClick = given.oneClick;
      void this.steps.show('new');
    } else {
      this.controls.contoDiAddebito.setValue(this.accounts()[0] ?? null);
      this.kind.unfilled?.();
      if (prefill.externalOp) this.kind.fromContact?.(prefill.externalOp);
    }
  }

  private fill(order: O): void {
    const { account: debited } = this.kind.brief(order);
    const account = this.accounts().find(({ id }) => id === debited) ?? this.accounts()[0] ?? null;
    const { contoDiAddebito, condivisione } = this.controls;
    this.form.clear();
    if (account !== contoDiAddebito.value) contoDiAddebito.setValue(account);
    condivisione?.setValue(order.condivisione ?? []);
    this.kind.fromOrder(order);
  }

  private order(): O {
    const { contoDiAddebito, condivisione } = this.controls;
    const account = contoDiAddebito.value;
    const { accountFields = ({ id }: Conto) => ({ contoAddebito: id }) as Partial<O>, toOrder } = this.kind;
    return {
      ...(account && accountFields(account)),
      condivisione: condivisione && shareclean(condivisione.value, this.global.prelogin().condivisioneTipo),
      idOneClickCollegata: this.oneClick,
      ...toOrder(),
    };
  }

  private accountChosen(account: Conto): void {
    this.balance.set(undefined);
    this.kind.accountChosen?.(account);
    this.readAccount();
  }

  private readAccount(): void {
    const { id } = this.controls.contoDiAddebito.value!;
    this.readBalance(id).catch(() => this.balance.set(null));
    void this.reloadShortcuts();
  }

  private reloadShortcuts(highlightFirst = false): Promise<void> {
    const account = this.controls.contoDiAddebito.value?.id;
    return this.shortcuts.reload(this.parameters()!, account, highlightFirst);
  }

  private async once<T>(work: () => Promise<T>): Promise<T | undefined> {
    if (this.busy) return undefined;
    this.busy = true;
    try {
      return await this.loading.during(work);
    } finally {
      this.busy = false;
    }
  }
}
