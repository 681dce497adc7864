import { inject } from '@angular/core';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { StorageService } from '@/core/storage/storage-service';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import type { SessionTask } from '@/domain/feature/session-task';
import type { PaidPremium } from '@/domain/instant-insurance/partner-address';
import { PartnerPages } from '@/domain/instant-insurance/partner-pages';
import { NotifyService } from '@/kit/overlays/notify-service';

const TEXTS = 'bonifico.premio.nonComunicato';

/**
 * Tells the insurance partner that the customer has paid a premium: the policy doesn't begin before the partner knows.
 * If the session ends first, the payment is kept on the device for the customer's next session. Create the report while
 * the customer is logged in.
 */
export class PremiumReport {
  private readonly notify = inject(NotifyService);
  private readonly partner = inject(PartnerPages);
  private readonly root = inject(RootContext);
  private readonly storage = inject(StorageService);
  private readonly key = `premio-pagato-${inject(GlobalServices).profiloUtente()?.datiUtente.codiceUtente}`;

  /** Waits for `resultShown`, so that the customer sees the result of the payment first. */
  async send(paid: PaidPremium, resultShown: Promise<void>): Promise<void> {
    await this.storage
      .setItem(this.key, paid)
      .catch((error: unknown) => logError('The paid premium could not be stored', error));
    await resultShown;
    await this.open(paid);
  }

  kept(): Promise<PaidPremium | null> {
    return this.storage.getItem<PaidPremium>(this.key);
  }

  async ask(paid: PaidPremium): Promise<void> {
    const isWanted = await this.notify.ask(
      `${TEXTS}.titolo`,
      `${TEXTS}.descrizione`,
      'generic.elenco.riprova',
      'GENERIC.CANCEL',
    );
    // The end of the session has closed the question, so this isn't the customer's answer.
    if (!this.root.loggedIn()) return;
    if (isWanted) await this.open(paid);
    else await this.storage.removeItem(this.key);
  }

  /** The partner's page must not open after the end of the session. */
  private async open(paid: PaidPremium): Promise<void> {
    if (!this.root.loggedIn()) return;
    if (await this.hasLoaded(paid)) await this.storage.removeItem(this.key);
    else if (this.root.loggedIn()) await this.ask(paid);
  }

  /** Whether the partner's page has loaded. Without it, the partner doesn't know about the payment. */
  private hasLoaded(paid: PaidPremium): Promise<boolean> {
    return new Promise((resolve) => {
      const failed = () => resolve(false);
      this.partner
        .ready()
        .then(() => this.partner.open('acquisto', { paid, loaded: () => resolve(true), closed: failed }))
        .then((opened) => opened === 'open' || failed(), failed);
    });
  }
}

/** Offers a retry if the insurer wasn't told about a paid premium. */
export const reportPremium: SessionTask = async ({ end }) => {
  const languages = inject(LanguageService);
  const report = new PremiumReport();
  const paid = await report.kept();
  if (!paid) return;
  await languages.loadParts(['kastrel-payment-transfer']).catch(() => undefined);
  if (!end.aborted) await report.ask(paid);
};
