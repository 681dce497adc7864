import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { inFours } from '@/kit/fields/iban/in-fours';
import { asPattern } from '@/kit/fields/checks/as-pattern';
import { EMAIL_ADDRESS } from '@/kit/fields/checks/email-address';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import { LegacyRequest } from '@/orders/legacy/legacy-request';
import { RequestPage } from '@/orders/legacy/request-page';
import { CARD, CartaConto } from '../carta-conto';

const PATH = '/cartacontomodificaemail';
const TYPE = 'kastrel.hb.ws.cartacontomodificaemail.cartaContoModificaEmail';
const row = detailRowFactory('cartaconto.modificaemail.riepilogo');

/** Changes the e-mail address of a card with an account. */
@Component({
  selector: 'carta-conto-modifica-email-controller',
  host: { class: 'ion-page' },
  imports: [CoreInput, CoreSelect, ReactiveFormsModule, RequestPage, TranslatePipe],
  template: `
    <request-page [request]="request">
      @if (cards.value(); as cards) {
        <p>{{ 'cartaconto.modificaemail.inserisciIlNuovoIndirizzoEmail' | translate }}</p>
        <ng-container [formGroup]="form">
          <core-select
            required
            formControlName="carta"
            texts="cartaconto.modificaemail.form.carta"
            [options]="cards"
          />
          <core-input
            type="email"
            autocomplete="email"
            required
            formControlName="email"
            label="cartaconto.modificaemail.form.email.label"
            [patternValidation]="address"
            [messages]="{
              email: 'generic.validation.mailNonValida',
              pattern: 'generic.validation.mailNonValida',
            }"
          />
          <core-input
            type="email"
            required
            formControlName="emailConferma"
            label="cartaconto.modificaemail.riepilogo.emailConferma"
            [patternValidation]="same()"
            [messages]="{
              email: 'generic.validation.mailNonValida',
              pattern: 'generic.validation.mailNonCoincide',
            }"
          />
        </ng-container>
      }
    </request-page>
  `,
})
export class CartaContoModificaEmailController {
  private readonly leave = exitToHome();
  private readonly reads = inject(LegacyReads);

  protected readonly form = new FormGroup({
    carta: new FormControl<SelectOption | null>(null, Validators.required),
    email: new FormControl('', Validators.required),
    emailConferma: new FormControl('', Validators.required),
  });
  protected readonly address = EMAIL_ADDRESS;
  private readonly email = toSignal(this.form.controls.email.valueChanges);
  /** Pattern that matches only the e-mail address entered in the first field. */
  protected readonly same = computed(() => asPattern(this.email()));

  protected readonly cards = new Loadable(async () => {
    const cards = await this.getCarte();
    this.form.controls.carta.setValue(cards[0] ?? null);
    if (!cards.length) void this.leave('cartaconto.noRapportiAbilitati');
    return cards;
  });
  protected readonly request = new LegacyRequest({
    wizardName: 'modificaemailCartaContoWz',
    label: 'cartaconto.modificaemail.modificaEmail',
    functionName: 'CARTACONTOMODIFICAEMAIL',
    path: () => PATH,
    type: `${TYPE}Richiesta`,
    form: this.form,
    about: () => this.form.value.carta?.label,
    needs: this.cards,
    toRequest: () => ({}),
    confirmation: () => {
      const { carta, email, emailConferma } = this.form.getRawValue();
      return { [`${TYPE}Autorizzazione`]: { idCarta: carta!.id, email, emailConferma } };
    },
    whenUnknown: 'generic.esitoNonNoto',
    showsForm: true,
    rows: () => [
      row('carta', this.form.value.carta?.label),
      row('email', this.form.value.email),
      row('emailConferma', this.form.value.emailConferma),
    ],
  });

  constructor() {
    void this.cards.begin();
  }

  private async getCarte(): Promise<readonly SelectOption[]> {
    const cards = await this.reads.list<CartaConto>(
      'CartaContoModificaEmailServices_getCarte',
      `${PATH}/carte`,
      CARD,
    );
    return cards.map(({ idCarta, pan }) => ({ id: idCarta, label: inFours(pan) }));
  }
}
