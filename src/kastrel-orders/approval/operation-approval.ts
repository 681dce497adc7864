import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { RootContext } from '../../kastrel-core/root-context';
import { ERRORE_CONNESSIONE } from '../../kastrel-core/session/ok-state';
import { buildErrorMessage } from '../../kastrel-core/utility/utility';
import { Approval, EsitoAutorizzazione, InformazioniAutenticazione } from './authorisation';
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
  private readonly root = inject(RootContext);
  private readonly translate = inject(TranslateService);

  readonly operation = signal<Operation<O> | undefined>(undefined);
  readonly info = signal<InformazioniAutenticazione>({});
  /** Text key or ready text. */
  readonly refusal = signal('');
  readonly sending = signal(false);
  /** What the server answered when it was done. */
  readonly outcome = signal<EsitoAutorizzazione<O> | undefined>(undefined);
  private latest?: Promise<boolean>;

  constructor(
    private readonly owner: {
      readonly done?: (esito: EsitoAutorizzazione<O>) => unknown;
      readonly refused?: () => unknown;
    } = {},
  ) {}

  /** Another operation is to be approved. Rejects when the credential for it cannot be had. */
  async start(operation: Operation<O>): Promise<void> {
    const info = await operation.ask();
    if (typeof info !== 'object' || !info) {
      throw new TypeError('The answer names no credential');
    }
    this.operation.set(operation);
    this.info.set(info);
    this.refusal.set('');
    this.outcome.set(undefined);
  }

  /** Resolves with false when the operation was refused: the customer may try again. */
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
    let esito: EsitoAutorizzazione<O> = {};
    if (approval.type === 'order') {
      esito = { disposizione: approval.order };
    } else {
      const credential = approval.type === 'credential' ? approval.credential : {};
      this.refusal.set('');
      this.sending.set(true);
      this.root.authorising.set(true);
      try {
        esito = await this.loading.during(() => operation.send(credential));
      } catch (refusal) {
        this.refuse(refusal);
        this.owner.refused?.();
        return false;
      } finally {
        this.sending.set(false);
        this.root.authorising.set(false);
      }
    }
    this.outcome.set(esito);
    await this.owner.done?.(esito);
    return true;
  }

  /** The next try takes whatever credential the server wants now. */
  refuse(refusal: unknown): void {
    const next = (refusal as EsitoAutorizzazione<O> | null)?.informazioniAutenticazioneDispositiva;
    if (next) {
      this.info.update((info) => ({ ...info, ...next }));
    }
    this.refusal.set(this.reason(refusal as EsitoAutorizzazione<O> | string | null));
  }

  private reason(refusal: EsitoAutorizzazione<O> | string | null): string {
    if (refusal === ERRORE_CONNESSIONE) {
      return 'generic.connessionePersaInAutorizzazione';
    }
    const isWrong = typeof refusal === 'object' && refusal?.stato === 'CREDENZIALE_ERRATA';
    return isWrong && !refusal.codiceErrore
      ? 'auth.erroriDispo.credenzialeErrata'
      : buildErrorMessage(refusal, this.translate);
  }
}
