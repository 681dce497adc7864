import { Injectable, inject, signal } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onSessionEnd } from '@/core/root-context';
import type { ProfiloUtente } from '@/core/session/types';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import { ModalService } from '@/kit/overlays/modal-service';
import type { TutorialCode } from './tutorials';

interface HideFlag {
  readonly codiceTutorial: string;
  /** "Y" if the customer doesn't want to see the tutorial again. */
  readonly flag: 'Y' | 'N';
}

export interface CustomerToGuide extends Pick<ProfiloUtente, 'datiUtente'> {
  readonly customerAwarenessList?: readonly HideFlag[] | null;
}

/** Tutorials and hints, and which of them the customer still wants to see. */
@Injectable({ providedIn: 'root' })
export class CustomerAwareness {
  private readonly api = inject(BaseApi);
  private readonly languages = inject(LanguageService);
  private readonly modals = inject(ModalService);

  readonly customer = signal<CustomerToGuide | undefined>(undefined);
  /** Tutorials that the customer has hidden for good. Those in `closed` are hidden for this session only. */
  private readonly hidden = signal<ReadonlySet<string>>(new Set());
  private readonly closed = signal<ReadonlySet<string>>(new Set());
  private greeted = false;
  /** The customer's choices are sent one after the other, so that the server keeps the latest. */
  private sending: Promise<unknown> = Promise.resolve();

  constructor() {
    onSessionEnd(() => this.resetCustomerAwarenessInfo());
  }

  /** Shows the tutorial of the home page once a session, unless the customer has hidden it. */
  async saveCustomerAwarenessInfo(customer: CustomerToGuide): Promise<void> {
    this.customer.set(customer);
    const flags = customer.customerAwarenessList ?? [];
    this.hidden.set(
      new Set(flags.filter(({ flag }) => flag === 'Y').map(({ codiceTutorial }) => codiceTutorial)),
    );
    if (!this.greeted && this.checkShowTutorial('home_mobile')) {
      this.greeted = true;
      await this.showTutorial('home_mobile');
    }
  }

  resetCustomerAwarenessInfo(): void {
    this.greeted = false;
    this.customer.set(undefined);
    this.hidden.set(new Set());
    this.closed.set(new Set());
  }

  checkShowTutorial(code: TutorialCode): boolean {
    return !this.hidden().has(code) && !this.closed().has(code);
  }

  /** Hides the hint until the session ends. */
  close(code: TutorialCode): void {
    this.closed.update((closed) => new Set([...closed, code]));
  }

  async showTutorial(code: TutorialCode): Promise<void> {
    await this.modals.show(async () => {
      const [{ Tutorial }] = await Promise.all([import('./tutorial'), this.loadTexts()]);
      return Tutorial;
    }, code);
  }

  loadTexts(): Promise<void> {
    return this.languages.loadParts(['kastrel-customer-awareness']);
  }

  /** Saves whether the customer wants to hide a tutorial for good. An open one stays open. */
  setTutorial(code: TutorialCode, hide: boolean): void {
    const address = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/profili/tutorial/${code}/${hide ? 'Y' : 'N'}`;
    this.sending = this.sending
      .then(() => this.api.doPost(address, {}))
      .then(
        () =>
          this.hidden.update((hidden) => {
            const others = [...hidden].filter((other) => other !== code);
            return new Set(hide ? [...others, code] : others);
          }),
        (error: unknown) => logError('The choice about a tutorial was not saved', error),
      );
  }
}
