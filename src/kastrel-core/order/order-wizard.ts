import { DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { latest } from '../async/latest';
import { AuthServices } from '../authorisation/auth-services';
import { Approval } from '../authorisation/authorisation';
import { OperationApproval } from '../authorisation/operation-approval';
import { shareclean } from '../formats/text-filters';
import { Navigation } from '../navigation/navigation';
import { LoadingService } from '../overlays/loading-service';
import { GlobalServices } from '../session/global-services';
import { SaldoServices } from '../session/saldo-services';
import { Saldo } from '../session/types';
import { estraiRapporti, ordinaArrayPerKey } from '../utility/lists';
import { isJsonString } from '../utility/utility';
import { WizardService } from '../wizard/wizard-service';
import { OneClick, Order, OrderParameters, OrderPrefill } from './order';
import { OrderDrafts, Shortcut } from './order-drafts';
import { Conto, OrderKind, orderControls } from './order-kind';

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
  private readonly wizard = inject(WizardService);

  readonly parameters = signal<P | undefined>(undefined);
  /** The default account first. */
  readonly accounts = signal<readonly Conto[]>([]);
  readonly balance = signal<Saldo | null>(null);
  readonly shortcuts: OrderDrafts<P, O>;

  /** The order as the server has checked it: what is shown is what is approved. */
  readonly checked = signal<O | undefined>(undefined);
  readonly approval = new OperationApproval<O>();
  readonly sent = signal<{ readonly order: O; readonly at: Date } | undefined>(undefined);

  /** The amount as it is typed. */
  readonly amount = signal<number | null>(null);
  readonly valid = signal(false);
  readonly canSave = signal(false);

  readonly functionName = computed(() => {
    const { functionName } = this.kind;
    const parameters = this.parameters();
    return typeof functionName === 'string' ? functionName : parameters ? functionName(parameters) : '';
  });
  readonly rows = computed(() => {
    const sent = this.sent();
    const order = sent?.order ?? this.checked();
    return order ? this.kind.rows(order, sent?.at) : [];
  });

  /** A second tap while a request is under way does nothing, whatever the overlay does. */
  private busy = false;
  private oneClick?: OneClick['id'];
  private readonly prefill: OrderPrefill;
  private readonly controls: ReturnType<typeof orderControls>;
  private readonly readBalance = latest((id: number) => this.balances.getSaldo(id), this.balance);

  constructor(readonly kind: OrderKind<P, O>) {
    this.prefill = this.navigation.takeParams(kind.state);
    this.shortcuts = new OrderDrafts(kind);
    this.controls = kind.form.controls as never;
    kind.form.events.pipe(takeUntilDestroyed(inject(DestroyRef))).subscribe(() => this.formChanged());
    this.controls.contoDiAddebito.valueChanges
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe((account) => account && void this.accountChosen(account));
    void this.start();
  }

  /** Also the way out of the error step: there is no form without parameters. */
  async start(): Promise<void> {
    const { client, started, wizardName } = this.kind;
    try {
      const parameters = await this.loading.during(client.getParametri());
      const accounts = ordinaArrayPerKey(estraiRapporti(parameters.rapporti), 'predefinito');
      if (!accounts.length || !parameters.parametri) {
        throw new Error('No account to debit');
      }
      this.parameters.set(parameters);
      this.accounts.set(accounts);
      started?.(parameters);
      this.fillAtStart();
      this.wizard.resetWizard(wizardName);
    } catch (error) {
      console.error('The order screen could not start', error);
      this.wizard.showErrorStep(wizardName);
    }
  }

  /** A draft stays linked to the form, a sent order is only copied. */
  use(shortcut: Shortcut<O>, isDraft: boolean): void {
    this.shortcuts.use(isDraft ? shortcut.order : null);
    this.fill(shortcut.order);
  }

  async saveAsDraft(): Promise<void> {
    if (await this.once(() => this.shortcuts.save(this.order()))) {
      await this.reloadShortcuts(true);
    }
  }

  async deleteDraft(draft: Shortcut<O>): Promise<void> {
    if (await this.shortcuts.remove(draft)) {
      await this.reloadShortcuts();
    }
  }

  /** Has the server check the order and say which credential approves it; only then the summary shows. */
  async validateRequest(): Promise<void> {
    await this.once(async () => {
      const checked = await this.kind.client.validate(this.shortcuts.withLink(this.order()));
      const idDisposizione = checked.id ?? undefined;
      const credential = await this.auth.getInfoDispositiva(this.functionName(), { idDisposizione });
      this.checked.set(checked);
      this.approval.start(credential);
      this.wizard.nextStep(this.kind.wizardName, 'summary');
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
      this.sent.set({ order: esito.disposizione ?? checked, at: new Date() });
      this.wizard.nextStep(this.kind.wizardName, 'success');
    }
  }

  /** Back to the form, which has kept everything; the order must be checked again. */
  confirmRequestError(): void {
    this.checked.set(undefined);
    this.wizard.prevStep(this.kind.wizardName, 'new');
  }

  private formChanged(): void {
    const { form, draftNeeds } = this.kind;
    this.amount.set(form.get('importo')?.value ?? null);
    this.valid.set(form.valid);
    this.canSave.set(draftNeeds.every((name) => form.get(name)?.valid));
  }

  private fillAtStart(): void {
    const { parseSearchResults, repeat, oneClick, externalOp } = this.prefill;
    const source = parseSearchResults ? orderOf(parseSearchResults.payload) : repeat;
    if (source) {
      this.fill(source as O);
    } else if (oneClick) {
      this.fill(orderOf(oneClick.payload) as O);
      this.oneClick = oneClick.id;
    } else {
      this.controls.contoDiAddebito.setValue(this.accounts()[0] ?? null);
      if (externalOp) this.kind.fromContact?.(externalOp);
    }
  }

  private fill(order: O): void {
    const account =
      this.accounts().find(({ id }) => id === order.contoAddebito) ?? this.accounts()[0] ?? null;
    if (account !== this.controls.contoDiAddebito.value) {
      this.controls.contoDiAddebito.setValue(account);
    }
    this.controls.condivisione.setValue(order.condivisione ?? []);
    this.kind.fromOrder(order);
  }

  private order(): O {
    return {
      ...this.kind.toOrder(),
      contoAddebito: this.controls.contoDiAddebito.value?.id,
      condivisione: shareclean(this.controls.condivisione.value, this.global.prelogin().condivisioneTipo),
      idOneClickCollegata: this.oneClick,
    };
  }

  private async accountChosen(account: Conto): Promise<void> {
    this.balance.set(null);
    this.kind.accountChosen?.(account);
    await Promise.allSettled([this.readBalance(account.id), this.reloadShortcuts()]);
  }

  private async reloadShortcuts(highlightFirst = false): Promise<void> {
    const parameters = this.parameters();
    if (parameters) {
      await this.shortcuts.reload(parameters, this.controls.contoDiAddebito.value?.id, highlightFirst);
    }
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

/** The order in a saved payload, which may be JSON text and may hold the order under `disposizione`. */
function orderOf(payload: unknown): object {
  const value: unknown = typeof payload === 'string' && isJsonString(payload) ? JSON.parse(payload) : payload;
  const order = (value as { disposizione?: object } | null)?.disposizione ?? value;
  return typeof order === 'object' && order ? order : {};
}
