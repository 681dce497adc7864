import { Component, DestroyRef, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { searchOutline } from 'ionicons/icons';
import { KstcurrencyPipe } from '@/core/formats/kstcurrency';
import { isSameIban } from '@/core/formats/text-filters';
import { stateName, stateParams } from '@/core/navigation/navigation';
import { cardMask } from '@/domain/accounts/card-mask';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { pickForFields } from '@/kit/fields/field/pick-for-fields';
import { inFours } from '@/kit/fields/iban/in-fours';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import type { SelectParameters } from '@/kit/fields/select/select-list';
import { Loadable } from '@/kit/list/loadable';
import { ModalService } from '@/kit/overlays/modal-service';
import { LegacyRequest } from '@/orders/legacy/legacy-request';
import { RequestPage } from '@/orders/legacy/request-page';
import { givenOrder } from '@/orders/order/order';
import { OrderAmount, amountControl } from '@/orders/order/order-amount';
import { PulsantiAzione } from '@/orders/outcome/pulsanti-azione';
import { RicaricaServices, TopUpAccount } from './ricarica-services';
import { TOP_UPS, TopUp, TopUpKind, TopUpState } from './top-up-kinds';

/** An earlier top-up that fills the form. In lists, some of its fields have other names. */
interface EarlierTopUp extends TopUp {
  readonly numeroCarta?: string | null;
  readonly importoOperazione?: number | string | null;
}

/** Tops up any card by its number, also another person's. The screen's navigation state decides which kind of card. */
@Component({
  selector: 'ricarica-nuova-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreInput,
    CoreSelect,
    KstcurrencyPipe,
    OrderAmount,
    PulsantiAzione,
    ReactiveFormsModule,
    RequestPage,
    TranslatePipe,
  ],
  templateUrl: '../templates/ricarica-nuova.html',
})
export class RicaricaNuovaController {
  private readonly leave = exitToHome();
  private readonly life = inject(DestroyRef);
  private readonly modals = inject(ModalService);
  private readonly services = inject(RicaricaServices);
  private readonly state = stateName<TopUpState>();
  private readonly given = stateParams(this.state);
  protected readonly kind: TopUpKind = TOP_UPS[this.state];
  /** The card number as the screen shows it: for some kinds of card, the app masks it. */
  private readonly shown = this.kind.masked ? cardMask() : (pan?: string | number) => `${pan ?? ''}`;
  protected readonly icon = searchOutline;

  protected readonly form = new FormGroup({
    conto: new FormControl<TopUpAccount | null>(null, Validators.required),
    pan: new FormControl('', { nonNullable: true, validators: Validators.required }),
    importo: amountControl(),
  });
  protected readonly offer = new Loadable(async () => {
    const offer = await this.services.getOffer(this.state);
    this.fill(offer.accounts);
    if (!offer.accounts.length) void this.leave('cartaconto.noRapportiAbilitati');
    return offer;
  });
  protected readonly request = new LegacyRequest<TopUp>({
    ...this.kind,
    path: () => `${this.kind.path}/rapporti/${this.form.value.conto!.idRapporto}`,
    form: this.form,
    needs: this.offer,
    toRequest: () => ({ pan: this.form.value.pan, importo: this.form.value.importo }),
    besides: () => ({ rapporto: this.form.value.conto!.codiceIban }),
    amount: ({ importo }) => importo,
    payee: ({ pan }) => `${pan ?? ''}`,
    recipient: ({ pan }) => ({ text: inFours(this.shown(pan)) }),
    rows: (topUp) => this.kind.rows({ ...topUp, pan: this.shown(topUp.pan) }),
  });

  constructor() {
    void this.offer.begin();
  }

  protected async ricercaCarta(numbers: readonly string[]): Promise<void> {
    const parameters: SelectParameters = {
      options: numbers.map((id) => ({ id, label: inFours(this.shown(id)), words: id })),
      chosen: [],
      titleText: `${this.kind.texts}.panBeneficiario`,
      search: `${this.kind.texts}.numeroCarta.placeholder`,
      okText: 'GENERIC.OK',
      cancelText: 'GENERIC.CANCEL',
      multiple: false,
      multipleFilters: [],
    };
    const list = () => import('@/kit/fields/select/select-list').then((m) => m.SelectList);
    const picked = await pickForFields<readonly SelectOption[]>(this.modals, list, parameters, {
      ...SHEET,
      owner: this.life,
    });
    const [card] = picked ?? [];
    if (card) this.form.controls.pan.setValue(`${card.id}`);
  }

  private fill(accounts: readonly TopUpAccount[]): void {
    const order = givenOrder(this.given)?.order as
      (EarlierTopUp & { readonly raw?: EarlierTopUp }) | undefined;
    const { rapporto, pan, numeroCarta, importo, importoOperazione } = order?.raw ?? order ?? {};
    const number = `${pan ?? numeroCarta ?? ''}`;
    this.form.setValue({
      conto: accounts.find(({ codiceIban }) => isSameIban(codiceIban, rapporto)) ?? accounts[0] ?? null,
      // A masked number doesn't identify the card.
      pan: number.includes('*') ? '' : number,
      importo: Number(importo ?? importoOperazione) || null,
    });
  }
}
