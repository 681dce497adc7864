import { DestroyRef, afterNextRender, computed, inject, signal } from '@angular/core';
import { latest } from '../../kastrel-core/async/latest';
import { AuthServices } from '../approval/auth-services';
import { Approval } from '../approval/authorisation';
import { OperationApproval } from '../approval/operation-approval';
import { shareclean } from '../../kastrel-core/formats/text-filters';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { RootContext } from '../../kastrel-core/root-context';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { SaldoServices } from '../../kastrel-core/session/saldo-services';
import { Saldo } from '../../kastrel-core/session/types';
import { estraiRapporti, ordinaArrayPerKey } from '../../kastrel-core/utility/lists';
import { logError } from '../../kastrel-core/utility/log-error';
import type { StepAddress } from '../../kastrel-kit/wizard/kst-wizard';
import { WizardService } from '../../kastrel-kit/wizard/wizard-service';
import { FormState } from './form-state';
import { Order, OrderParameters, OrderPrefill, givenOrder } from './order';
import { OrderDrafts, Shortcut } from './order-drafts';
import { Conto, OrderControls, OrderKind } from './order-kind';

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
  private readonly root = inject(RootContext);
  private readonly screen = inject(DestroyRef);
  private readonly wizard = inject(WizardService);

  readonly parameters = signal<P | undefined>(undefined);
  /** The default account first. */
  readonly accounts = signal<readonly Conto[]>([]);
  readonly balance = signal<Saldo | null>(null);
  readonly shortcuts: OrderDrafts<P, O>;
  readonly form: FormState;

  /** The order as the server has checked it: what is shown is what is approved. */
  readonly checked = signal<O | undefined>(undefined);
  readonly approval = new OperationApproval<O>();
  readonly sent = signal<{ readonly order: O; readonly at: Date } | undefined>(undefined);

  readonly functionName = computed(() => {
    const { functionName } = this.kind;
    const parameters = this.parameters();
    return typeof functionName === 'string' ? functionName : parameters ? functionName(parameters) : '';
  });
  /** The order on the summary and on the outcome. */
  private readonly shown = computed(() => this.sent()?.order ?? this.checked());
  readonly rows = computed(() => {
    const order = this.shown();
    return order ? this.kind.rows(order, this.sent()?.at) : [];
  });
  readonly brief = computed(() => {
    const order = this.shown();
    return order && this.kind.brief(order);
  });

  /** Cached parameters are there before the screen's wizard is. */
  private readonly rendered = new Promise<void>((resolve) => afterNextRender(() => resolve()));
  /** A second tap while a request is under way does nothing, whatever the overlay does. */
  private busy = false;
  private oneClick?: Order['idOneClickCollegata'];
  private readonly prefill: OrderPrefill;
  private readonly controls: OrderControls;
  private readonly readBalance = latest((id: number) => this.balances.getSaldo(id), this.balance);

  constructor(readonly kind: OrderKind<P, O>) {
    this.prefill = this.navigation.takeParams(kind.state);
    this.shortcuts = new OrderDrafts(kind);
    this.controls = kind.form.controls as unknown as OrderControls;
    this.form = new FormState(kind.form, kind.draftNeeds);
    this.controls.contoDiAddebito.valueChanges.subscribe((account) => account && this.accountChosen(account));
    void this.start();
  }

  /** Also the way out of the error step: there is no form without parameters. */
  async start(): Promise<void> {
    const { client, started } = this.kind;
    try {
      const parameters = await this.loading.during(client.getParametri());
      const accounts = ordinaArrayPerKey(estraiRapporti(parameters.rapporti), 'predefinito');
      if (!accounts.length || !parameters.parametri) {
        throw new Error('No account to debit');
      }
      this.parameters.set(parameters);
      this.accounts.set(accounts);
      started?.(parameters);
      void this.show(0);
      this.fillAtStart();
    } catch (error) {
      logError('The order screen could not start', error);
      void this.show('errorStep');
    }
  }

  /** A draft stays linked to the form, a sent order is only copied. */
  use(shortcut: Shortcut<O>, isDraft: boolean): void {
    this.shortcuts.use(isDraft ? shortcut.order : null);
    this.fill(shortcut.order);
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
    await this.once(async () => {
      const checked = await check(this.shortcuts.withLink(this.order()));
      const idDisposizione = checked.id ?? undefined;
      const credential = await this.auth.getInfoDispositiva(this.functionName(), { idDisposizione });
      this.checked.set(checked);
      this.approval.start(credential);
      await this.show('summary');
    }).catch(() => undefined); // The popup of the failed call has said why.
  }

  async confirmRequest(approval: Approval<O>): Promise<void> {
    const checked = this.checked();
    if (!checked) return;
    const esito = await this.once(() =>
      this.approval.send(approval, (credential) =>
        this.auth.autorizzaDispositiva<O>(this.functionName(), checked.id!, credential),
      ),
    );
    if (esito) {
      const order = esito.disposizione ?? checked;
      this.sent.set({ order: this.kind.toOutcome?.(order) ?? order, at: new Date() });
      await this.show('success');
    }
    if (this.screen.destroyed && this.root.loggedIn()) {
      // Who has gone back in the browser meanwhile would pay again.
      await (esito
        ? this.notify.showAlert('TRANSACTION.DONE', this.brief()!.title)
        : this.notify.showAlertErrore('TRANSACTION.FAIL', this.approval.refusal()));
    }
  }

  /** Back to the form, which has kept everything; the order must be checked again. */
  confirmRequestError(): void {
    this.checked.set(undefined);
    this.wizard.prevStep(this.kind.wizardName, 'new');
    // After a lost connection they tell whether the order has gone out.
    this.readAccount();
  }

  /** Once the customer has left, a wizard of this name is another screen's. */
  private async show(step: StepAddress): Promise<void> {
    await this.rendered;
    if (!this.screen.destroyed) {
      this.wizard.nextStep(this.kind.wizardName, step);
    }
  }

  private fillAtStart(): void {
    const { externalOp } = this.prefill;
    const given = givenOrder(this.prefill);
    if (given) {
      this.fill(given.order as O);
      this.oneClick = given.oneClick;
      void this.show('new');
    } else {
      this.controls.contoDiAddebito.setValue(this.accounts()[0] ?? null);
      if (externalOp) this.kind.fromContact?.(externalOp);
    }
  }

  private fill(order: O): void {
    const { account: debited } = this.kind.brief(order);
    const account = this.accounts().find(({ id }) => id === debited) ?? this.accounts()[0] ?? null;
    const { contoDiAddebito, condivisione } = this.controls;
    if (account !== contoDiAddebito.value) contoDiAddebito.setValue(account);
    condivisione?.setValue(order.condivisione ?? []);
    this.kind.fromOrder(order);
  }

  private order(): O {
    const { contoDiAddebito, condivisione } = this.controls;
    return {
      contoAddebito: contoDiAddebito.value?.id,
      condivisione: condivisione && shareclean(condivisione.value, this.global.prelogin().condivisioneTipo),
      idOneClickCollegata: this.oneClick,
      ...this.kind.toOrder(),
    };
  }

  private accountChosen(account: Conto): void {
    this.balance.set(null);
    this.kind.accountChosen?.(account);
    this.readAccount();
  }

  private readAccount(): void {
    const { id } = this.controls.contoDiAddebito.value!;
    void Promise.allSettled([this.readBalance(id), this.reloadShortcuts()]);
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
