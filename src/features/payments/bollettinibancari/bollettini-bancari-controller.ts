/*
 * Collects the codes, creditor account, amount and date of a bank bulletin and hands them to
 * `OrderWizard` as an order. The wizard gets the form together with callbacks: `fromOrder` fills
 * the form from an existing order, and `toOrder` reads it back into the shape that the server
 * expects. The server's parameters choose between two variants of the function, and the signals
 * derived from that name settle which date field is in use and which parameter keys are read. Both
 * variants share one form, so `started` has to switch off the date that does not apply.
 */
import { Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { toDay, toServerDate, today } from '@/core/formats/dates';
import { plainIban, withoutBlanks } from '@/core/formats/text-filters';
import { toBooleanSafe } from '@/core/utility/utility';
import { KnownPayee } from '@/domain/payee/known-payee';
import { DisplayField } from '@/kit/elements/display-field/display-field';
import { ngIban } from '@/kit/fields/checks/ng-iban';
import { CoreInput } from '@/kit/fields/input/core-input';
import { OrderParameters } from '@/orders/order/order';
import { OrderAmount, amountControl } from '@/orders/order/order-amount';
import { OrderDay, dayControl, nextExecution } from '@/orders/order/order-day';
import { orderControls } from '@/orders/order/order-kind';
import { OrderPage } from '@/orders/order/order-page';
import { filled } from '@/orders/order/order-rows';
import { OrderWizard } from '@/orders/order/order-wizard';
import { BankBulletin } from './bank-bulletin';
import { bankBulletinRows } from './bank-bulletin-rows';
import { BollettiniBancariServices } from './bollettini-bancari-services';

/** The bulletin's check characters and its exemption mark: fields of one character each. */
const SIGNS = ['cinImporto', 'cinIntermedio', 'cinComplessivo', 'carattereEsenzione'] as const;

/**
 * Builds a new control on each call, because a control can belong to just one place in a form.
 */
const text = () => new FormControl('', Validators.required);

/** Pays a bulletin to the creditor's bank account, identified by the codes printed on it. */
@Component({
  selector: 'bollettini-bancari-controller',
  host: { class: 'ion-page' },
  imports: [CoreInput, DisplayField, OrderAmount, OrderDay, OrderPage, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'templates/bank-bulletin.html',
  styles: `
    /* The parts of the code stand side by side as on paper, and wrap if the letters are large. */
    .code {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--kst-gap-small);
    }

    .code > * {
      flex: 3 1 7.5rem;
      min-width: 0;
    }

    .code > :last-child {
      flex: 7 1 12rem;
    }
  `,
})
export class BollettiniBancariController {
  /**
   * The four check and exemption fields have no validator, so the form is valid while they are
   * empty.
   */
  protected readonly form = new FormGroup({
    ...orderControls(),
    dataScadenza: dayControl('today until chosen'),
    dataPagamento: dayControl(),
    codiceSia: text(),
    riferimentoCreditore: text(),
    ibanCreditore: new FormControl('', [Validators.required, ngIban]),
    importo: amountControl(),
    cinImporto: new FormControl(''),
    cinIntermedio: new FormControl(''),
    cinComplessivo: new FormControl(''),
    carattereEsenzione: new FormControl(''),
  });

  /**
   * The form has no field for the creditor's name, so the SIA code stands in for it next to the
   * IBAN.
   */
  private readonly creditor = new KnownPayee({
    name: this.form.controls.codiceSia,
    address: this.form.controls.ibanCreditore,
    condivisione: this.form.controls.condivisione,
  });

  protected readonly order: OrderWizard<OrderParameters, BankBulletin> = new OrderWizard({
    state: 'logged.bollettinibancari',
    wizardName: 'frecciaWz',
    // If the parameter is missing or empty, the name falls back to the plain variant.
    functionName: ({ parametri }) => `${parametri['DEFAULT.TIPOBB'] || 'BOLLETTINOBANCARIO'}`,
    client: inject(BollettiniBancariServices),
    form: this.form,
    texts: 'bollettinibancari',
    draftNeeds: ['contoDiAddebito', 'codiceSia', 'riferimentoCreditore', 'ibanCreditore', 'importo'],
    // `variant` is initialised further down in the class, so this callback can run only after
    // construction is complete.
    shortcuts: () => ({
      sent: `${this.variant()}.NUMBOLLETTINI_AUTORIZZATI`,
      drafts: `${this.variant()}.NUMBOZZE`,
    }),
    // A draft may lack the codes, so missing parts become empty text. Code "K417A" with reference
    // "123" gives the title "K417A123".
    brief: ({ datiBollettino, importo, dataScadenza, contoAddebito }) => {
      const { codiceSia, riferimentoCreditore } = datiBollettino?.codiceIdentificativo ?? {};
      return {
        title: `${codiceSia ?? ''}${riferimentoCreditore ?? ''}`,
        payee: [codiceSia, datiBollettino?.iban].filter(Boolean).join(' '),
        amount: importo,
        date: dataScadenza,
        account: contoAddebito,
      };
    },
    // `||` rather than `??`, so that an empty description also gives way to the general text.
    headline: ({ importo, datiPagamento }) => ({
      amount: importo,
      text: datiPagamento?.descrizioneCodiceSia || 'bollettinibancari.bollettinoFreccia',
    }),
    // A disabled control drops out of both validation and `form.value`. `toOrder` relies on this
    // to find the one date that counts. The parameters must be known by now, because `isSP`
    // depends on them.
    started: () => this.form.controls[this.isSP() ? 'dataScadenza' : 'dataPagamento'].disable(),
    toOrder: () => this.toOrder(),
    fromOrder: (order) => this.fromOrder(order),
    rows: (order, sentAt) =>
      bankBulletinRows(order, this.form.controls.contoDiAddebito.value, this.date(), sentAt),
  });

  protected readonly signs = SIGNS;
  /**
   * Compares the whole name, so any other value from the parameters is treated as the plain
   * variant.
   */
  protected readonly isSP = computed(() => this.order.functionName() === 'BOLLETTINOBANCARIOSP');
  /** The date field that the form shows: payment day or due date, depending on the bank. */
  protected readonly date = computed(() => (this.isSP() ? 'dataPagamento' : 'dataScadenza'));
  /**
   * Narrows the function name to the two known ones, so that the parameter keys built from it stay
   * predictable even if the server names something else.
   */
  private readonly variant = computed(() => (this.isSP() ? 'BOLLETTINOBANCARIOSP' : 'BOLLETTINOBANCARIO'));
  protected readonly saldoVisible = computed(() =>
    toBooleanSafe(this.order.parameters()?.parametri[`DEFAULT.${this.variant()}_SALDO_DISPONIBILE`]),
  );

  /**
   * Puts the form into the server's structure. The debit account and the people to notify are in
   * the form too, but are not copied here.
   */
  private toOrder(): BankBulletin {
    const { dataScadenza, dataPagamento, codiceSia, riferimentoCreditore, ibanCreditore, ...form } =
      this.form.value;
    // Under the SP variant `dataScadenza` is disabled and the payment day is used. Otherwise
    // `dataPagamento` is undefined here and the due date takes over.
    const day = dataPagamento ?? dataScadenza;
    // The chosen day goes into both date fields. Without a day this is null or undefined, and
    // spreading it below adds nothing.
    const dates = day && { dataScadenza: toServerDate(day), dataPrenotazione: toServerDate(day) };
    return {
      importo: form.importo,
      ...dates,
      datiPagamento: { ...dates },
      datiBollettino: {
        codiceIdentificativo: filled({
          codiceSia: withoutBlanks(codiceSia),
          riferimentoCreditore: withoutBlanks(riferimentoCreditore),
        }),
        ...filled({
          iban: plainIban(ibanCreditore),
          cinImporto: form.cinImporto,
          cinIntermedio: form.cinIntermedio,
          cinComplessivo: form.cinComplessivo,
          esenzione: form.carattereEsenzione,
        }),
      },
    };
  }

  /**
   * Reverses `toOrder`. Missing texts become empty strings, so that nothing from an earlier order
   * stays in the form.
   */
  private fromOrder({ dataScadenza, importo, datiBollettino }: BankBulletin): void {
    const { codiceSia, riferimentoCreditore } = datiBollettino?.codiceIdentificativo ?? {};
    // Both dates come from `dataScadenza`, because `toOrder` stores the chosen day there in either
    // variant. An order without a due date starts from today.
    this.form.patchValue({
      dataScadenza: toDay(dataScadenza) ?? today(),
      dataPagamento: nextExecution(dataScadenza),
      codiceSia: codiceSia ?? '',
      riferimentoCreditore: riferimentoCreditore ?? '',
      ibanCreditore: plainIban(datiBollettino?.iban) ?? '',
      importo: importo ?? null,
      cinImporto: datiBollettino?.cinImporto ?? '',
      cinIntermedio: datiBollettino?.cinIntermedio ?? '',
      cinComplessivo: datiBollettino?.cinComplessivo ?? '',
      carattereEsenzione: datiBollettino?.esenzione ?? '',
    });
    // Comes after the patch, when the controls that `creditor` refers to hold the values of this
    // order.
    this.creditor.filled();
  }
}
