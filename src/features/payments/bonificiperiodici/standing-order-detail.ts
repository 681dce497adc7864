import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import type { ParameterMap } from '@/core/session/parameters';
import { DettagliMovimento, ShownOrder } from '@/domain/movement-detail/dettagli-movimento';
import type { IconTile } from '@/kit/elements/icon-tiles/icon-tiles';
import { ModalRef } from '@/kit/overlays/modal-ref';
import {
  BonificiPeriodiciFunzioniServices,
  StandingOrderChange,
} from './bonifici-periodici-funzioni-services';
import type { StandingOrder } from './standing-order';
import { allowedActions, standingOrderTiles } from './standing-order-tiles';

/** Details of a standing order from the list, with all available actions. */
@Component({
  selector: 'standing-order-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DettagliMovimento],
  template: `
    <dettagli-movimento
      type="BONIFICORIPETITIVO"
      [object]="shown()"
      [azioni]="tiles()"
      (leaving)="modal.closeModal()"
    />
  `,
  styles: ':host { display: block; }',
})
export class StandingOrderDetail {
  /** The order as the list contains it. */
  readonly listed = input.required<StandingOrder>();
  readonly record = input.required<StandingOrder>();
  /** The bank's parameters for standing orders. */
  readonly parametri = input.required<ParameterMap>();

  /** Emits once the order has been suspended, reactivated or revoked. */
  readonly changed = output();

  protected readonly modal = inject(ModalRef);
  private readonly changes = inject(BonificiPeriodiciFunzioniServices);
  private readonly navigation = inject(Navigation);

  protected readonly shown = computed(() => this.record() as ShownOrder);
  protected readonly tiles = computed((): readonly IconTile[] =>
    standingOrderTiles(
      allowedActions(this.record()),
      (action) => (action === 'modifica' ? this.edit() : this.change(action)),
      () => this.openMovimentiContabili(),
    ),
  );

  private edit(): Promise<boolean> {
    this.modal.closeModal();
    return this.navigation.navigateTo('logged.bonificiperiodici.nuovo', { modificaBonifico: this.record() });
  }

  private openMovimentiContabili(): Promise<boolean> {
    this.modal.closeModal();
    return this.navigation.navigateTo('logged.bonificiperiodici.movimenti_contabili', {
      pagamento: this.listed(),
    });
  }

  private async change(action: StandingOrderChange): Promise<void> {
    if (await this.changes.azione(action, this.record(), this.parametri())) {
      this.modal.closeModal();
      this.changed.emit();
    }
  }
}
