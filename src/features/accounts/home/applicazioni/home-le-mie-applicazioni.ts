import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalService } from '@/kit/overlays/modal-service';
import { HomeData } from '../home-data';
import { knownApplications } from './applications';
import type { ApplicationChoice } from './personalizza-applicazioni';

/** The applications that the customer has chosen for the home page. Each loads its data when it opens. */
@Component({
  selector: 'home-le-mie-applicazioni',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, IonButton, NgComponentOutlet, LoadState, TranslatePipe],
  template: `
    <load-state [loadable]="mine" />
    @if (applications(); as applications) {
      @for (application of applications; track application) {
        <collapse-container #card class="plain" [label]="application.label" [icon]="application.icon">
          @if (card.isOpen()) {
            <ng-container
              [ngComponentOutlet]="application.component"
              [ngComponentOutletInputs]="application.inputs"
            />
          }
        </collapse-container>
      } @empty {
        <p>{{ 'home.nessunaApplicazione' | translate }}</p>
      }
      <ion-button fill="outline" expand="block" (click)="personalizzaApplicazioni()">{{
        'applicazioni.personalizzaApplicazioni' | translate
      }}</ion-button>
    }
  `,
  styles: `
    p {
      margin: 0 0 12px;
    }
  `,
})
export class HomeLeMieApplicazioni {
  private readonly modals = inject(ModalService);
  private readonly services = inject(ApplicazioniServices);
  private readonly settings = inject(HomeData).settings;

  protected readonly mine = new Loadable(() => this.services.getLeMieApplicazioni());
  protected readonly applications = computed(() => {
    const mine = this.mine.value();
    return mine && [...knownApplications(mine)].sort((one, other) => one.box - other.box);
  });

  constructor() {
    void this.mine.load();
  }

  protected async personalizzaApplicazioni(): Promise<void> {
    const choice: ApplicationChoice = {
      chosen: this.applications()!.map(({ id }) => id),
      wanted: this.settings()!.personalizzazioneApplicazioni,
    };
    const saved = await this.modals.show<true>(
      () => import('./personalizza-applicazioni').then((m) => m.PersonalizzaApplicazioni),
      choice,
      SHEET,
    );
    if (saved) {
      await this.mine.begin();
    }
  }
}
