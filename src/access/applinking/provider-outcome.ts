import { Injectable, inject } from '@angular/core';
import { ProviderHttp } from '@/device/provider-http';
import { poll } from '@/orders/approval/poll';

const NOT_YET = 'ESITO_ANCORA_NON_DISPONIBILE';

interface Answer {
  readonly errore?: { readonly httpStatus?: number | string; readonly codiceErrore?: string } | null;
}

/** Polls the payment provider for the outcome of a request that has been approved in this app. */
@Injectable({ providedIn: 'root' })
export class ProviderOutcome {
  private readonly http = inject(ProviderHttp);

  /**
   * Resolves with an empty text after a success, with an error code after a failure, and with undefined if aborted
   * before.
   */
  async wait(address: string, signal: AbortSignal): Promise<string | undefined> {
    return poll(() => this.ask(address), { isOpen: (refusal) => refusal === NOT_YET, signal });
  }

  private async ask(address: string): Promise<string> {
    const { status, data } = await this.http.post(address).catch(() => {
      // A lost connection is no failure of the approved request, which may still be pending.
      throw NOT_YET;
    });
    const { errore } = (data ?? {}) as Answer;
    if (Number(errore?.httpStatus) === 422 && errore?.codiceErrore === NOT_YET) throw NOT_YET;
    if (errore) return errore.codiceErrore || 'ERROR';
    // An error page instead of a response says nothing about the outcome.
    const isAnswer = status >= 200 && status < 300 && (!data || typeof data === 'object');
    if (!isAnswer) throw NOT_YET;
    return '';
  }
}
