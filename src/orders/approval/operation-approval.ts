import { DestroyRef, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { CacheService } from '@/core/http/cache-service';
import { ServerError } from '@/core/http/server-error';
import { isLeaving } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { MayBeDone, Verdict, adviceAfter, answerOf, isInDoubt, isWaiting } from '@/core/session/carried-out';
import { opensPopup } from '@/core/session/popup-reasons';
import { PendingResultFlag } from '@/core/session/pending-result-flag';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Approval, EsitoAutorizzazione, InformazioniAutenticazione } from './authorisation';
import { explainRefusal, withAdvice } from './explain-refusal';
import { Operation, mayLapse } from './operation';

/**
 * The approval of one operation: what the server asks for, why it refused the last try, and what came of it. Made
 * while the screen that shows `<auth-dispositive>` is created. Its owner hears what comes of a try, even after the
 * customer has left.
 *
 *     protected readonly approval = new OperationApproval<Bonifico>({ done: ({ disposizione }) => … });
 */
export class OperationApproval<O> {
  private readonly cache = inject(CacheService);
  private readonly errors = inject(ErrorHandler);
  private readonly loading = inject(LoadingService);
  private readonly mark = inject(PendingResultFlag);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly router = inject(Router);
  private readonly screen = inject(DestroyRef);
  private readonly translate = inject(TranslateService);

  readonly operation = signal<Operation<O> | undefined>(undefined);
  readonly info = signal<InformazioniAutenticazione>({});
  /** Why the last try was refused. Text key or ready text. */
  readonly refusal = signal('');
  /**
   * The answer to an earlier try was lost: says what to do before the next one. Text key or ready text. It stays until
   * a try succeeds, even if the customer goes back and has the order checked again.
   */
  readonly doubt = signal('');
  /**
   * What the customer reads, also when he has the order checked again. After a lost answer, a refusal may mean that the
   * operation was carried out before.
   */
  readonly message = computed(() => withAdvice(this.refusal(), this.doubt(), this.translate));
  readonly sending = signal(false);
  /** The customer has gone back, or closed the window, during the last try. */
  private hasLeft = false;
  /** The last try has come as far as the confirmation, which carries it out. */
  private isConfirmed = false;
  /** What the server answered when it was done. */
  readonly outcome = signal<EsitoAutorizzazione<O> | undefined>(undefined);
  private latest?: Promise<boolean>;

  constructor(
    private readonly owner: {
      readonly done?: (esito: EsitoAutorizzazione<O>, operation: Operation<O>) => unknown;
      readonly refused?: (operation: Operation<O>) => unknown;
    } = {},
  ) {}

  /** Another operation is to be approved. Rejects when the credential for it cannot be had, which a popup has told. */
  async start(operation: Operation<O>): Promise<void> {
    const info = await operation.ask();
    if (typeof info !== 'object' || !info) {
      void this.notify.showAlertErrore();
      throw new Error('The answer names no credential');
    }
    this.operation.set(operation);
    this.info.set(info);
    this.refusal.set('');
    this.outcome.set(undefined);
  }

  /** Resolves with false when the operation was refused or given up: the customer may try again. */
  approve(approval: Approval<O>): Promise<boolean> {
    const operation = this.operation();
    if (!operation || this.sending()) return Promise.resolve(false);
    return (this.latest = this.carryOut(operation, approval));
  }

  /** What comes of the last try no longer shows, or only until the screen or window has gone. */
  get isLeft(): boolean {
    return this.hasLeft || this.screen.destroyed;
  }

  /** The customer no longer looks at what he has approved: `tell` says what comes of it. */
  leave(): void {
    this.hasLeft ||= this.sending();
  }

  /** Once nothing is on its way any more. */
  async settled(): Promise<void> {
    await this.latest;
  }

  /**
   * Tells a customer who has left the screen how it ended, so that he does not approve it again. `label` names it: he may
   * have the next one before him.
   */
  async tell(label: string, done = 'TRANSACTION.DONE'): Promise<void> {
    if (!this.root.loggedIn()) return;
    const { functionName } = this.operation() ?? {};
    // Before the popup, which tells him to look.
    if (this.outcome() || this.doubt()) {
      this.root.emit('app:order-ended', { functionName, isKnown: !!this.outcome() });
    }
    if (this.outcome()) await this.notify.showAlert(done, label);
    else if (this.refusal()) {
      const lines = [label, this.message()]
        .filter(Boolean)
        .map((text): string => this.translate.instant(text, { asWritten: true }));
      await this.notify.showAlert(`TRANSACTION.${this.doubt() ? 'UNKNOWN' : 'FAIL'}`, lines.join('\n'));
    }
  }

  /** Why the bank refuses a try, as a text or its key. If it gives a reason, a popup says it, too. */
  explain(refusal: unknown, { confirm, isQuiet, whenUnknown }: Operation<O>): string {
    const reason = explainRefusal(refusal, this.translate, whenUnknown);
    // After a lost answer a refusal alone would say that nothing is done.
    if (opensPopup(refusal) && !this.doubt() && !this.isLeft && !isQuiet) {
      const { idRigaErroreNonMappato: id } = answerOf(refusal) as ServerError;
      // The older services have no such number.
      void this.errors.showReason(reason, confirm ? undefined : id);
    }
    return reason;
  }

  private async carryOut(operation: Operation<O>, approval: Approval<O>): Promise<boolean> {
    let esito: EsitoAutorizzazione<O> | undefined;
    try {
      esito = await this.send(operation, approval);
    } catch (refusal) {
      this.refuse(refusal, operation);
      this.owner.refused?.(operation);
      return false;
    }
    if (!esito) return false;
    this.doubt.set('');
    this.outcome.set(esito);
    await this.owner.done?.(esito, operation);
    return true;
  }

  private async send(
    operation: Operation<O>,
    approval: Approval<O>,
  ): Promise<EsitoAutorizzazione<O> | undefined> {
    this.refusal.set('');
    this.isConfirmed = false;
    this.sending.set(true);
    this.hasLeft = false;
    const leaving = this.router.events.subscribe((event) => isLeaving(event) && this.leave());
    const credential = approval.type === 'credential' ? approval.credential : {};
    const send = async () => {
      const esito =
        approval.type === 'elsewhere'
          ? await approval.wait()
          : await this.loading.during(() => operation.send(credential, 'credential'));
      return esito && (await this.confirm(operation, esito));
    };
    try {
      // Before the login, only the login itself is approved: it leaves nothing in doubt.
      return await (this.root.loggedIn() ? this.mark.during(send) : send());
    } finally {
      this.sending.set(false);
      leaving.unsubscribe();
    }
  }

  /**
   * A refused confirmation has used up the approval: the server is asked which credential it wants next. After the end
   * of the session, which breaks it off, there is no next one.
   */
  private async confirm(
    { ask, confirm }: Operation<O>,
    accepted: EsitoAutorizzazione<O>,
  ): Promise<EsitoAutorizzazione<O>> {
    if (!confirm) return accepted;
    this.isConfirmed = true;
    try {
      return await this.loading.during(confirm);
    } catch (refusal) {
      const info =
        this.root.loggedIn() &&
        (!isInDoubt(refusal) || Object.keys(answerOf(refusal)).length) &&
        (await ask().catch(() => undefined));
      if (info) this.info.set(info);
      throw refusal;
    }
  }

  /** The next try takes whatever credential the server wants now. */
  private refuse(refused: unknown, operation: Operation<O>): void {
    // An order that was sent, and of which the server only says that there is no answer yet, may be done later. Before
    // the login nothing is sent but the login itself.
    const isSent = this.root.loggedIn() && (!mayLapse(operation) || this.isConfirmed);
    const refusal = isWaiting(refused) && isSent ? new MayBeDone(refused as Verdict) : refused;
    this.refusal.set(this.explain(refusal, operation));
    if (isInDoubt(refusal)) {
      this.doubt.set(adviceAfter(refusal, operation.whenUnknown));
      if (this.root.loggedIn()) this.cache.doubt();
    }
    const { informazioniAutenticazioneDispositiva: next } = answerOf(refusal) as EsitoAutorizzazione<O>;
    if (next) {
      this.info.update((info) => ({ ...info, ...next }));
    }
  }
}
