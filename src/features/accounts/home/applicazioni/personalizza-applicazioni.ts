import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { knownApplications } from './applications';

export interface ApplicationChoice {
  /** Ids of the chosen applications. */
  readonly chosen: readonly number[];
  /** Number of applications that the customer has to choose. */
  readonly wanted: number;
}

/** Lets the customer choose applications for the home page. Closes with true once the choice was sent. */
@Component({
  selector: 'personalizza-applicazioni',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, IonButton, LoadState, TranslatePipe],
  templateUrl: '../templates/personalizza-applicazioni.html',
  styleUrl: '../templates/personalizza-applicazioni.css',
})
export class PersonalizzaApplicazioni {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject<ModalRef<true, ApplicationChoice>>(ModalRef);
  private readonly services = inject(ApplicazioniServices);

  protected readonly wanted = this.modal.parameters.wanted;
  protected readonly chosen = signal<ReadonlySet<number>>(new Set(this.modal.parameters.chosen));
  protected readonly catalogue = new Loadable(async () =>
    knownApplications(await this.services.getApplicazioni()),
  );
  /** Ignores chosen applications that the bank no longer offers. */
  protected readonly ticked = computed(() =>
    (this.catalogue.value() ?? []).filter(({ id }) => this.chosen().has(id)),
  );

  constructor() {
    void this.catalogue.load();
  }

  protected gestisciAbilitazioneApplicazione(id: number): void {
    const chosen = new Set(this.chosen());
    if (!chosen.delete(id)) {
      chosen.add(id);
    }
    this.chosen.set(chosen);
  }

  /** Failed requests show their own errors. Closes anyway: the home page then reloads the saved choice. */
  protected async salvaMieApplicazioni(): Promise<void> {
    const saved = this.ticked().map(({ id }, index) =>
      this.services.salvaLeMieApplicazioni({ id, box: index + 1 }),
    );
    await this.loading.during(Promise.allSettled(saved));
    this.modal.closeModal(true);
  }
}
