import { Injectable, inject } from '@angular/core';
import { ProviderHttp } from '@/device/provider-http';
import { poll } from '@/orders/approval/poll';

const NOT_YET = 'ESITO_ANCORA_NON_DISPONIBILE';

interface Answer {
  readonly errore?: { readonly httpStatus?: number | string; readonly codiceErrore?: string } | null;
}

/** What has become of a request at the payment provider, once it has been approved here. */
@Injectable({ providedIn: 'root' })
export class ProviderOutcome {
  private readonly http = inject(ProviderHttp);

  /** Resolves with an empty text when all went well, else with the provider's code; undefined when given up. */
  async wait(address: string, signal: AbortSignal): Promise<string | undefined> {
    return poll(() => this.ask(address), { isOpen: (refusal) => refusal === NOT_YET, signal });
  }

  private async ask(address: string): Promise<string> {
    const { status, data } = await this.http.post(address).catch(() => {
      // What was approved may be under way: a lost connection is no failure of it.
      throw NOT_YET;
    });
    const { errore } = (data ?? {}) as Answer;
    if (Number(errore?.httpStatus) === 422 && errore?.codiceErrore === NOT_YET) throw NOT_YET;
    if (errore) return errore.codiceErrore || 'ERROR';
    // A page that stands in the place of an answer says nothing of the outcome.
    const isAnswer = status >= 200 && status < 300 && (!data || typeof data === 'object');
    if (!isAnswer) throw NOT_YET;
    return '';
  }
}
