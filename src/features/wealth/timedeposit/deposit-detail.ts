import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { hourglassOutline, listOutline, printOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { DettagliMovimento, ShownOrder } from '@/domain/movement-detail/dettagli-movimento';
import type { IconTile } from '@/kit/elements/icon-tiles/icon-tiles';
import { showList } from '@/kit/list/show-list';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { ModalService } from '@/kit/overlays/modal-service';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { couponPlan } from './coupon-plan';
import { Deposit, hasCoupons } from './deposit';
import type { DepositProduct, DepositSwitches } from './products';
import type { TimeDepositServices } from './time-deposit-services';

/** All details of a deposit in the list, and what the customer can do with it. */
@Component({
  selector: 'deposit-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DettagliMovimento],
  template: `
    <dettagli-movimento
      [type]="product().view"
      [object]="shown()"
      [azioni]="tiles()"
      (leaving)="modal.closeModal()"
    />
  `,
  styles: ':host { display: block; }',
})
export class DepositDetail {
  readonly deposit = input.required<Deposit>();
  /** Id of the account whose deposits are listed. */
  readonly account = input.required<number>();
  readonly product = input.required<DepositProduct>();
  readonly services = input.required<TimeDepositServices>();
  readonly switches = input.required<DepositSwitches>();
  /** Whether the customer has an account that may buy deposits. Without one they can't end a deposit early. */
  readonly mayBuy = input.required<boolean>();

  protected readonly modal = inject(ModalRef);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly prints = inject(StampaServices);

  protected readonly shown = computed(() => {
    const { nascondiPenale } = this.switches();
    return { ...this.deposit(), nascondiPenale } as ShownOrder;
  });
  protected readonly tiles = computed((): readonly IconTile[] => {
    const deposit = this.deposit();
    const { stampaDettaglio, bloccaEstinzioneAnt, pianoCedole } = this.switches();
    const tile = (name: string, icon: string, run: () => unknown, isOffered: boolean) =>
      isOffered ? [{ label: `${this.product().texts}.btn.${name}`, icon, run }] : [];
    const mayEnd = !bloccaEstinzioneAnt && this.mayBuy() && deposit.isRevocabile === true;
    return [
      ...tile('stampa', printOutline, () => this.print('stampaVincolo'), stampaDettaglio),
      ...tile('estingui', hourglassOutline, () => this.end(), mayEnd),
      ...tile('pianoCedole', listOutline, () => this.showCoupons(), pianoCedole && hasCoupons(deposit)),
    ];
  });

  private key() {
    return { codiceRapporto: this.account(), numeroOperazione: this.deposit().numeroOperazione };
  }

  private print(document: 'stampaVincolo' | 'stampaCedole'): Promise<void> {
    const key = this.key();
    return this.prints.apriDocumento(() => this.services()[document](key));
  }

  private async end(): Promise<void> {
    this.modal.closeModal();
    const deposit = this.deposit();
    const dettagliVincolo = { ...deposit, contoAddebito: deposit.contoAddebito ?? this.account() };
    await this.navigation.navigateTo(this.product().states.estinzione, { dettagliVincolo });
  }

  private async showCoupons(): Promise<void> {
    const { texts } = this.product();
    const key = this.key();
    const print = { label: `${texts}.btn.stampa`, icon: printOutline, run: () => this.print('stampaCedole') };
    const read = () => this.services().getCedole(key);
    await showList(this.modals, couponPlan(texts, { read, tiles: [print] }));
  }
}
