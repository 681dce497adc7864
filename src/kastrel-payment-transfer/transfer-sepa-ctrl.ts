import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { peopleOutline } from 'ionicons/icons';
import { Platform } from '../device/platform';
import { Iban } from '../kastrel-kit/fields/iban/iban';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect } from '../kastrel-kit/fields/select/core-select';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { OrderWizard } from '../kastrel-orders/order/order-wizard';
import { IbanServices } from '../kastrel-domain-model/iban/iban-services';
import { readParameters } from '../kastrel-core/session/parameters';
import { IbanCalculatorService } from '../kastrel-domain-model/iban/iban-calculator-service';
import { Contatto, IbanContatto, getInfoFromContact } from '../kastrel-domain-model/rubrica/contatto';
import { RubricaServices } from '../kastrel-domain-model/rubrica/rubrica-services';
import { Bonifico, ParametriSepa, brief, toDraft, toOutcome } from './bonifico';
import { PartyFields } from './party-fields';
import { Reason, paymentReasons } from './payment-reasons';
import { SEPA_PARAMETERS, sepaForm, sepaRows, toBonifico, toForm, withPlainQuotes } from './sepa-order';
import { TransferSepaServices } from './transfer-sepa-services';
import { TransferPage } from './transfer-page';

/** The ordinary credit transfer. */
@Component({
  selector: 'transfer-sepa-ctrl',
  host: { class: 'ion-page' },
  imports: [
    CoreInput,
    CoreSelect,
    CoreToggle,
    Iban,
    IonButton,
    PartyFields,
    ReactiveFormsModule,
    TransferPage,
    TranslatePipe,
  ],
  templateUrl: 'templates/sepa.html',
})
export class TransferSepaCtrl {
  private readonly calculator = inject(IbanCalculatorService);
  private readonly ibans = inject(IbanServices);
  private readonly isIos = inject(Platform).kind === 'ios';
  private readonly rubrica = inject(RubricaServices);
  private readonly translate = inject(TranslateService);

  protected readonly form = sepaForm();
  protected readonly order: OrderWizard<ParametriSepa, Bonifico> = new OrderWizard({
    state: 'logged.transfer.sepa',
    wizardName: 'transferSepaWz',
    functionName: 'BONIFICOSEPA',
    client: inject(TransferSepaServices),
    form: this.form,
    texts: 'bonifico.ordinario',
    draftNeeds: ['contoDiAddebito', 'nomeBeneficiario'],
    shortcuts: () => ({
      query: {
        naturaMovimento: [this.settings().sciAbilitato ? 'SCT|SCI' : 'SCT'],
        motivazionePagamento: this.reasons().map(({ id }) => id),
      },
      sent: 'BONIFICOSEPA.NUMBONIFICI_AUTORIZZATI',
      drafts: 'BONIFICOSEPA.NUMBOZZE',
    }),
    brief,
    toOutcome,
    started: () => this.offerReasons(),
    toOrder: () => {
      const order = toBonifico(this.form.getRawValue(), this.settings());
      return this.isIos ? withPlainQuotes(order) : order;
    },
    toDraft,
    fromOrder: (order) => {
      this.ibanList.set([]);
      this.form.patchValue(toForm(order, this.settings()));
      this.offerReasons(order.motivazionePagamento);
    },
    fromContact: (contact) => this.addressBookCallback(contact as Contatto),
    rows: (order, sentAt) => sepaRows(order, sentAt, this.form.getRawValue(), this.settings()),
  });

  protected readonly settings = computed(() =>
    readParameters(SEPA_PARAMETERS, this.order.parameters()?.parametri ?? {}),
  );
  protected readonly reasons = signal<readonly Reason[]>([]);
  /** Those of the contact that is paid, the default one first. */
  protected readonly ibanList = signal<readonly IbanContatto[]>([]);
  protected readonly contactsIcon = peopleOutline;

  constructor() {
    const { instant, ibanBeneficiario, bic } = this.form.controls;
    instant.valueChanges.subscribe(() => this.offerReasons());
    ibanBeneficiario.valueChanges.subscribe((iban) => {
      const known = this.ibanList().find((one) => one.iban === iban);
      if (known) bic.setValue(known.bic ?? '');
    });
  }

  protected async openAddressBook(): Promise<void> {
    const contact = await this.rubrica.openAddressBook();
    if (contact) {
      this.addressBookCallback(contact);
    }
  }

  private addressBookCallback(contact: Contatto): void {
    const { nomeBeneficiario, idContatto, ibanList, condivisione } = getInfoFromContact(contact);
    this.ibanList.set(ibanList);
    const mustChoose = ibanList.length > 1 && this.settings().ibanSuddiviso;
    // The default one, which the list under the field proposes first, too.
    const paid = mustChoose ? undefined : ibanList[0];
    this.form.patchValue({
      nomeBeneficiario,
      idContattoBeneficiario: idContatto,
      condivisione,
      // The account of who was paid before never stays.
      ibanBeneficiario: paid?.iban ?? '',
      bic: paid?.bic ?? '',
    });
    if (mustChoose) {
      void this.selezionaAltroIban();
    }
    // What the contact brings is checked at once, what is still to be typed is not.
    Object.values(this.form.controls).forEach((control) => control.value && control.markAsTouched());
  }

  protected async selezionaAltroIban(): Promise<void> {
    this.setIban(await this.ibans.selezionaAltroIban(this.ibanList()));
  }

  protected async openIbanCalculator(): Promise<void> {
    this.setIban(await this.calculator.openIbanCalculator());
  }

  private setIban(iban: string | undefined): void {
    if (iban) {
      this.form.patchValue({ ibanBeneficiario: iban });
    }
  }

  /** The reason chosen stays when the other kind of transfer has it too. */
  private offerReasons(code = this.form.controls.motivazione.value?.id): void {
    const { instant, motivazione } = this.form.controls;
    const parameters = this.order.parameters();
    if (parameters) {
      const reasons = paymentReasons(parameters, instant.value ? 'SCI' : 'SCT', this.translate);
      this.reasons.set(reasons);
      motivazione.setValue(
        reasons.find(({ id }) => id === code) ??
          reasons.find(({ principale }) => principale) ??
          reasons[0] ??
          null,
      );
    }
  }
}
