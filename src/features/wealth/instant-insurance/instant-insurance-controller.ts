import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { Navigation, stateName } from '@/core/navigation/navigation';
import { BridgePage } from '@/kit/elements/bridge-page/bridge-page';
import { PartnerPages } from '@/domain/instant-insurance/partner-pages';
import type { Premium } from '@/domain/instant-insurance/premium';
import { Loadable } from '@/kit/list/loadable';
import { NotifyService } from '@/kit/overlays/notify-service';
import { readPaymentInfo } from './read-payment-info';

/**
 * Opens the insurance partner's pages, where the customer sees or buys policies, and then the payment of the premium.
 */
@Component({
  selector: 'instant-insurance-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [BridgePage],
  template: '<bridge-page texts="instantInsurance.bridgePage" [failure]="failure()" [opened]="opened" />',
})
export class InstantInsuranceController {
  private readonly life = inject(DestroyRef);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly partner = inject(PartnerPages);
  private readonly isPurchase = stateName() === 'logged.instant_insurance_sottoscrivi_polizza';

  /** Text key of the message shown if the pages don't open. */
  protected readonly failure = signal('');
  protected readonly opened = new Loadable(async () => {
    this.failure.set('instantInsurance.bridgePage.nonDisponibile');
    await this.partner.ready();
    // The customer has left the screen: don't open the partner's pages.
    if (this.life.destroyed) return true;
    const opened = await (this.isPurchase ? this.openPurchase() : this.partner.open('lista'));
    this.failure.set('instantInsurance.bridgePage.soloTelefono');
    return opened === 'open' || null;
  });

  constructor() {
    // A customer who steps back from a payment may not want to buy again, so the partner's pages only open on a tap.
    if (this.isPurchase && this.navigation.isStepBack) this.opened.value.set(true);
    else void this.opened.load();
  }

  private async openPurchase() {
    const { ibanBeneficiario, nomeBeneficiario } = this.partner.settings();
    if (!ibanBeneficiario || !nomeBeneficiario) throw new Error('The payee of the premium is missing');
    return this.partner.open('acquisto', { pay: (address) => this.pay(address) });
  }

  private async pay(address: string): Promise<void> {
    const asked = readPaymentInfo(address);
    if (asked) {
      const { ibanBeneficiario, nomeBeneficiario } = this.partner.settings();
      const repeat: Premium = { ...asked, ibanBeneficiario, nomeBeneficiario };
      await this.navigation.navigateTo('logged.instant_insurance_payment', { repeat });
    } else if (
      await this.notify.ask(
        'GENERIC.ERROR',
        'instantInsurance.premioNonValido',
        'generic.elenco.riprova',
        'GENERIC.CANCEL',
      )
    ) {
      await this.opened.begin();
    }
  }
}
