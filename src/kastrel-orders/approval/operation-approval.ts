import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { RootContext } from '../../kastrel-core/root-context';
import { ERRORE_CONNESSIONE } from '../../kastrel-core/session/ok-state';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { Approval, EsitoAutorizzazione, InformazioniAutenticazione } from './authorisation';
import { explainRefusal } from './explain-refusal';
import { Operation } from './operation';

/**
 * The approval of one operation: what the server asks for, why it refused the last try, and what came of it. Made
 * while the screen that shows `<auth-dispositive>` is created. Its owner hears what comes of a try, even after the
 * customer has left.
 *
 *     protected readonly approval = new OperationApproval<Bonifico>({ done: ({ disposizione }) => … });
 */
export class OperationApproval<O> {
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly translate = inject(TranslateService);

  readonly operation = signal<Operation<O> | undefined>(undefined);
  readonly info = signal<InformazioniAutenticazione>({});
  /** Text key or ready text. */
  readonly refusal = signal('');
  readonly sending = signal(false);
  /** What the server answered when it was done. */
  readonly outcome = signal<EsitoAutorizzazione<O> | undefined>(undefined);
  /** The answer to one of the tries was lost. */
  mayBeDone = false;
  private latest?: Promise<boolean>;

  constructor(
    private readonly owner: {
      readonly done?: (esito: EsitoAutorizzazione<O>) => unknown;
      readonly refused?: () => unknown;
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
    this.mayBeDone = false;
  }

  /** Resolves with false when the operation was refused or given up: the customer may try again. */
  approve(approval: Approval<O>): Promise<boolean> {
    const operation = this.operation();
    if (!operation || this.sending()) return Promise.resolve(false);
    return (this.latest = this.carryOut(operation, approval));
  }

  /** Once nothing is on its way any more. */
  async settled(): Promise<void> {
    await this.latest;
  }

  private async carryOut(operation: Operation<O>, approval: Approval<O>): Promise<boolean> {
    let esito: EsitoAutorizzazione<O> | undefined;
    try {
      esito = await this.send(operation, approval);
    } catch (refusal) {
      this.refuse(refusal);
      this.owner.refused?.();
      return false;
    }
    if (!esito) return false;
    this.outcome.set(esito);
    await this.owner.done?.(esito);
    return true;
  }

  private async send(
    operation: Operation<O>,
    approval: Approval<O>,
  ): Promise<EsitoAutorizzazione<O> | undefined> {
    this.refusal.set('');
    this.sending.set(true);
    this.root.authorising.set(true);
    try {
      const credential = approval.type === 'credential' ? approval.credential : {};
      const esito =
        approval.type === 'elsewhere'
          ? await approval.wait()
          : await this.loading.during(() => operation.send(credential, 'credential'));
      return esito && operation.confirm ? await this.loading.during(operation.confirm) : esito;
    } finally {
      this.sending.set(false);
      this.root.authorising.set(false);
    }
  }

  /** The next try takes whatever credential the server wants now. */
  private refuse(refusal: unknown): void {
    this.mayBeDone ||= refusal === ERRORE_CONNESSIONE;
    const next = (refusal as EsitoAutorizzazione<O> | null)?.informazioniAutenticazioneDispositiva;
    if (next) {
      this.info.update((info) => ({ ...info, ...next }));
    }
    this.refusal.set(explainRefusal(refusal, this.translate, this.operation()?.whenUnknown));
  }
}
