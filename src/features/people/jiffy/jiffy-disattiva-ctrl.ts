import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { RootContext } from '@/core/root-context';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { Loadable } from '@/kit/list/loadable';
import { RequestPage } from '@/orders/legacy/request-page';
import { JiffyServices } from './jiffy-services';
import { accountRows, holderRows } from './member-rows';
import { membershipRequest } from './membership-request';

/** Ends the customer's membership in the circuit. */
@Component({
  selector: 'jiffy-disattiva-ctrl',
  host: { class: 'ion-page' },
  imports: [DetailRows, RequestPage],
  template: `
    <request-page [request]="request"><detail-rows [rows]="membership.value()?.rows" /></request-page>
  `,
})
export class JiffyDisattivaCtrl {
  private readonly root = inject(RootContext);
  private readonly services = inject(JiffyServices);

  protected readonly membership = new Loadable(async () => {
    const { holder, main, linked, session } = await this.services.getJiffyData();
    return { session, rows: [...holderRows(holder), ...accountRows(main, linked)] };
  });

  protected readonly request = membershipRequest({
    wizardName: 'jiffyProfiloDisattivaWz',
    label: 'jiffy.jiffy.disattiva',
    form: new FormGroup({}),
    needs: this.membership,
    check: () => this.services.disattivazione(this.membership.value()!.session),
    rows: () => this.membership.value()!.rows,
    resultShown: () => this.root.emit('getMenu'),
  });

  constructor() {
    void this.membership.begin();
  }
}
