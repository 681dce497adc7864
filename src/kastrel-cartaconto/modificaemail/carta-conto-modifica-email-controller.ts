import { Component, DestroyRef, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { CacheService } from '../../kastrel-core/http/cache-service';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { rejectBody } from '../../kastrel-core/http/failure';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { serverResultToArray } from '../../kastrel-core/utility/lists';
import { EMAIL_ADDRESS } from '../../kastrel-kit/fields/checks/email-address';
import { CoreInput } from '../../kastrel-kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '../../kastrel-kit/fields/select/core-select';
import { Reading } from '../../kastrel-kit/list/reading';
import { ReadingState } from '../../kastrel-kit/list/reading-state';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { LegacyRequest } from '../../kastrel-orders/legacy/legacy-request';
import { RequestPage } from '../../kastrel-orders/legacy/request-page';

const PATH = '/cartacontomodificaemail';
const TYPE = 'kastrel.hb.ws.cartacontomodificaemail.cartaContoModificaEmail';
const TEXTS = 'cartaconto.modificaemail';

interface Carta {
  readonly idCarta: string;
  readonly pan: string;
}

/** The e-mail address of a card with an account. */
@Component({
  selector: 'carta-conto-modifica-email-controller',
  host: { class: 'ion-page' },
  imports: [CoreInput, CoreSelect, ReactiveFormsModule, ReadingState, RequestPage, TranslatePipe],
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
          @for (name of ['email', 'emailConferma']; track name) {
            <core-input
              type="email"
              required
              [formControlName]="name"
              [label]="
                $first
                  ? 'cartaconto.modificaemail.form.email.label'
                  : 'cartaconto.modificaemail.riepilogo.emailConferma'
              "
              [patternValidation]="$first ? address : same()"
              [messages]="{
                email: 'generic.validation.mailNonValida',
                pattern: $first ? 'generic.validation.mailNonValida' : 'generic.validation.mailNonCoincide',
              }"
            />
          }
        </ng-container>
      } @else {
        <reading-state [reading]="cards" (retry)="read()" />
      }
    </request-page>
  `,
})
export class CartaContoModificaEmailController {
  private readonly cache = inject(CacheService);
  private readonly endpoint = inject(Endpoint);
  private readonly navigation = inject(Navigation);
  private readonly life = inject(DestroyRef);
  private readonly notify = inject(NotifyService);
  private readonly rest = inject(BaseApi);

  protected readonly form = new FormGroup({
    carta: new FormControl<SelectOption | null>(null, Validators.required),
    email: new FormControl('', Validators.required),
    emailConferma: new FormControl('', Validators.required),
  });
  protected readonly address = EMAIL_ADDRESS;
  private readonly email = toSignal(this.form.controls.email.valueChanges);
  /** The address again, as a pattern. */
  protected readonly same = computed(() => (this.email() ?? '').replace(/[^\w@]/g, '\\$&'));

  protected readonly request = new LegacyRequest({
    wizardName: 'modificaemailCartaContoWz',
    label: `${TEXTS}.modificaEmail`,
    functionName: 'CARTACONTOMODIFICAEMAIL',
    path: () => PATH,
    type: `${TYPE}Richiesta`,
    form: this.form,
    toRequest: () => ({}),
    confirmation: () => {
      const { carta, email, emailConferma } = this.form.getRawValue();
      return { [`${TYPE}Autorizzazione`]: { idCarta: carta!.id, email, emailConferma } };
    },
    whenUnknown: 'generic.esitoNonNoto',
    showsForm: true,
    rows: () => [
      { label: `${TEXTS}.riepilogo.carta`, value: this.form.value.carta?.label },
      { label: `${TEXTS}.riepilogo.email`, value: this.form.value.email },
      { label: `${TEXTS}.riepilogo.emailConferma`, value: this.form.value.emailConferma },
    ],
  });

  protected readonly cards = new Reading(() => this.getCarte());

  constructor() {
    this.read();
  }

  protected read(): void {
    void this.cards.begin().then(() => {
      const cards = this.cards.value();
      this.form.controls.carta.setValue(cards?.[0] ?? null);
      // Who has gone on meanwhile is not called back.
      if (cards?.length === 0 && !this.life.destroyed) void this.leave();
    });
  }

  private async leave(): Promise<void> {
    await this.notify.showAlertErrore(undefined, 'cartaconto.noRapportiAbilitati');
    await this.navigation.navigateTo('logged.home');
  }

  private async getCarte(): Promise<readonly SelectOption[]> {
    const answer = await this.cache.getCached('CartaContoModificaEmailServices_getCarte', () =>
      this.rest.doGet(`${this.endpoint.getCurrentEndpoint().tradingUrl}${PATH}/carte`).catch(rejectBody),
    );
    return serverResultToArray<Carta>(answer, 'kastrel.hb.ws.cartaconto.carta').map(({ idCarta, pan }) => ({
      id: idCarta,
      label: pan,
    }));
  }
}
