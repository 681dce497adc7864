import { HttpRequest } from '@angular/common/http';

/** Number of "pending" responses before the approval, so that a visitor sees the screen that waits for it. */
const WAITS = 2;

/** Simulates the approval by phone call: a visitor of the demo need not call. */
export class DemoCalls {
  /** Remaining "pending" responses, by function code. */
  private readonly left = new Map<string, number>();

  /** A "pending" response, or undefined for other requests and once the order is approved. */
  answer({ method, url, params }: HttpRequest<unknown>): object | undefined {
    const [, code = ''] = /\/autenticazione\/dispo\/(\w+)/.exec(url) ?? [];
    if (method === 'GET') {
      this.left.set(code, params.has('chiamataUscente') ? WAITS : 0);
      return undefined;
    }
    const left = this.left.get(code) ?? 0;
    this.left.set(code, left - 1);
    return left > 0
      ? { stato: 'ATTENDERE', informazioniAutenticazioneDispositiva: { tempoRimanente: left * 6000 } }
      : undefined;
  }
}
