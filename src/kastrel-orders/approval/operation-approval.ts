import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { ERRORE_CONNESSIONE } from '../../kastrel-core/session/ok-state';
import { buildErrorMessage } from '../../kastrel-core/utility/utility';
import {
  Approval,
  CredenzialeDispositiva,
  EsitoAutorizzazione,
  InformazioniAutenticazione,
} from './authorisation';

/**
 * The approval of one operation, for the screen that shows `<auth-dispositive>`: what the server asks for and why
 * it refused the last try. Made while the screen is created.
 *
 *     const esito = await this.approval.send(approval, (credential) =>
 *       this.auth.autorizzaDispositiva('ONECLICK', this.id, credential),
 *     );
 */
export class OperationApproval<O> {
  private readonly loading = inject(LoadingService);
  private readonly translate = inject(TranslateService);

  readonly info = signal<InformazioniAutenticazione>({});
  /** Text key or ready text. */
  readonly refusal = signal('');

  /** Another operation is to be approved, with this credential. */
  start(info: InformazioniAutenticazione): void {
    this.info.set(info);
    this.refusal.set('');
  }

  /** Resolves with undefined when the operation was refused: the customer may try again. */
  async send(
    approval: Approval<O>,
    request: (credential: CredenzialeDispositiva) => Promise<EsitoAutorizzazione<O>>,
  ): Promise<EsitoAutorizzazione<O> | undefined> {
    if (approval.type === 'order') {
      return { disposizione: approval.order };
    }
    this.refusal.set('');
    const credential = approval.type === 'credential' ? approval.credential : {};
    try {
      return await this.loading.during(() => request(credential));
    } catch (refusal) {
      this.refuse(refusal);
      return undefined;
    }
  }

  /** The next try takes whatever credential the server wants now. */
  private refuse(refusal: unknown): void {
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
