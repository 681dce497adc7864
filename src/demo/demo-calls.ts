import { HttpRequest } from '@angular/common/http';

/** How often the app hears that there is no yes yet: a visitor sees what it shows meanwhile. */
const WAITS = 2;

/** What is approved by a call, which a visitor need not make. */
export class DemoCalls {
  /** How often the app is still put off, by function code. */
  private readonly left = new Map<string, number>();

  /** Nothing when the request is about something else, or the customer has said yes. */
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
