import { Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { Loadable } from '@/kit/list/loadable';
import { RequestPage } from '@/orders/legacy/request-page';
import { ActivationCode } from './activation-code';
import type { CodiceAttivazione } from './jiffy';
import { JiffyServices } from './jiffy-services';
import { holderRows } from './member-rows';
import { membershipRequest } from './membership-request';

/** Requests the code that activates the app of Jiffy, the payment circuit. */
@Component({
  selector: 'jiffy-app-ctrl',
  host: { class: 'ion-page' },
  imports: [ActivationCode, RequestPage, TranslatePipe],
  template: `
    <request-page [request]="request">
      @if (membership.value()) {
        <p>{{ 'jiffy.attivaApp.label' | translate }}</p>
        <p>{{ 'jiffy.attivaApp.informativa' | translate }}</p>
      }
      <ng-template #buttons>
        <activation-code [given]="given()" (renew)="request.validateRequest()" />
      </ng-template>
    </request-page>
  `,
})
export class JiffyAppCtrl {
  private readonly services = inject(JiffyServices);

  protected readonly membership = new Loadable(() => this.services.getJiffyData());
  protected readonly request = membershipRequest({
    wizardName: 'jiffyAttivaAppWz',
    label: 'jiffy.attivaApp.attiva',
    functionName: 'JIFFYP2BACCOUNT',
    form: new FormGroup({}),
    needs: this.membership,
    check: () => this.services.generaCodice(this.membership.value()!.session),
    rows: (sentAt) => {
      const { holder, main } = this.membership.value()!;
      // The outcome shows only the code.
      return sentAt
        ? []
        : [
            ...holderRows(holder),
            { label: 'jiffy.datiRapporto.rapporto', value: main?.label, format: 'account' },
          ];
    },
  });
  protected readonly given = computed(
    (): CodiceAttivazione => this.request.approval.outcome()?.disposizione ?? {},
  );

  constructor() {
    void this.membership.begin();
  }
}
