import { EnvironmentInjector, Injectable, inject, runInInjectionContext } from '@angular/core';
import { Router } from '@angular/router';
import { CacheService } from '@/core/http/cache-service';
import { codeToAccept } from '@/orders/functions/function-table';
import { Gate } from '@/core/navigation/gates';
import { Navigation } from '@/core/navigation/navigation';
import { STATES, StateName } from '@/core/navigation/states';
import { LoadingService } from '@/core/async/loading-service';
import { RootContext } from '@/core/root-context';
import { GATE_QUESTION, ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { BankMessage, MessaggiServices } from './messaggi-services';
import { MessageQuestion, Question } from './message-question';

/** Some screens open only after the customer has accepted what the bank has to say about them. */
export const acceptanceGate: Gate = (state) => {
  const funzione = codeToAccept(state);
  if (!funzione) return true;
  const isOpen = inject(MessaggiAccettazioneServices).controlloMessaggiAccettazione(funzione);
  readAhead(state).catch(() => undefined);
  return isOpen;
};

/** The screen finds the answers in the cache; what has failed it asks for again. */
async function readAhead(state: StateName): Promise<void> {
  const injector = inject(EnvironmentInjector);
  const { loggedIn } = inject(RootContext);
  const read = await inject(STATES)[state]?.ahead?.();
  // The session may have ended meanwhile.
  if (read && loggedIn()) await runInInjectionContext(injector, read);
}

@Injectable({ providedIn: 'root' })
export class MessaggiAccettazioneServices {
  private readonly cache = inject(CacheService);
  private readonly services = inject(MessaggiServices);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly notify = inject(NotifyService);
  private readonly navigation = inject(Navigation);
  private readonly router = inject(Router);

  /** True when the customer has accepted every message, and also when there is none or none can be had. */
  async controlloMessaggiAccettazione(funzione: string): Promise<boolean> {
    const held = this.router.currentNavigation()?.id;
    const messages = await this.loading
      .during(this.services.getMessaggiAccettazione(funzione))
      .catch(() => undefined);
    if (!messages?.length) {
      return true;
    }
    if (this.router.currentNavigation()?.id !== held) {
      // The customer is on the way elsewhere by now, or has logged out.
      return false;
    }
    this.navigation.release();
    for (const message of messages) {
      if (!(await this.accept(message))) {
        return false;
      }
    }
    return true;
  }

  private async accept(message: BankMessage): Promise<boolean> {
    const question: Question = { message, answers: { accetta: 'messaggi.accetta' }, canClose: true };
    const answer = await this.modals.show<string>(MessageQuestion, question, GATE_QUESTION);
    if (answer) {
      try {
        // The bank may offer more from then on, also when its answer is lost.
        await this.loading.during(this.services.setAsLetto(message).finally(() => this.cache.resetCache()));
        return true;
      } catch {
        await this.notify.showAlertErrore(undefined, 'messaggi.errori.accettazione');
      }
    } else if (answer === undefined) {
      // Closed by the customer: neither has his session ended nor has he gone elsewhere.
      await this.notify.showAlertErrore(undefined, 'messaggi.errori.chiusura');
      await this.navigation.navigateTo('logged.home');
    }
    return false;
  }
}
