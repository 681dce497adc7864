import { Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loadable } from '@/kit/list/loadable';
import { RequestPage } from '@/orders/legacy/request-page';
import { CardChoice } from './card-choice';
import { chosenProtection } from './chosen-protection';
import { OnceMore } from './once-more';
import { ProtectedCard, cardForm } from './protection';

/** Unblocks the code of a card after too many wrong attempts. */
@Component({
  selector: 'carte-ecommerce-sblocco-controller',
  host: { class: 'ion-page' },
  imports: [CardChoice, OnceMore, RequestPage],
  template: `
    <request-page [request]="request" [okLabel]="okLabel()">
      <card-choice wish="sblocco" [form]="form" [check]="check" />
      <ng-template #buttons><once-more wish="sblocco" /></ng-template>
    </request-page>
  `,
})
export class CarteECommerceSbloccoController {
  private readonly protection = chosenProtection();
  protected readonly form = cardForm();
  protected readonly check = new Loadable((card: ProtectedCard) => this.protection.verificaStato(card));
  protected readonly request = this.protection.unblock(this.form, this.check);

  private readonly card = toSignal(this.form.controls.carta.valueChanges);
  protected readonly okLabel = computed(() => {
    const card = this.card();
    if (!card || card.refusals?.sblocco) return '';
    return card.fields ? 'generic.step1.procedi' : 'carte.ecommerce.lbl.btnSblocco';
  });

  constructor() {
    this.form.controls.carta.valueChanges.subscribe(() => this.check.clear());
  }
}
