import { computed, inject, signal } from '@angular/core';
import { AbstractControl, FormControl, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { readParameters } from '@/core/session/parameters';
import { findById } from '@/core/utility/lists';
import { translate } from '@/core/utility/utility';
import type { SelectOption } from '@/kit/fields/select/core-select';
import { amountControl } from '@/orders/order/order-amount';
import { Vehicle } from './bill-rows';
import { Biller, CAR_TAX, CBILL_PARAMETERS, CBill, CBillParameters } from './cbill';

const required = () => new FormControl('', Validators.required);
const option = () => new FormControl<SelectOption | null>(null, Validators.required);

/** The server wants an amount before it knows how much tax the vehicle owes. */
const ANY_AMOUNT = 0.01;

/** What is paid, and to whom: a bill by its number and amount, or the car tax by the vehicle alone. */
export class BillEntry {
  private readonly translate = inject(TranslateService);

  readonly controls = {
    codiceBiller: required(),
    intestazioneBiller: new FormControl(''),
    facilitatore: option(),
    numeroFattura: required(),
    importo: amountControl(),
    veicolo: option(),
    targa: required(),
  };
  readonly settings = signal(readParameters(CBILL_PARAMETERS, {}));
  /** The biller takes both, and the bank offers it. */
  readonly asksForKind = signal(false);
  readonly isCarTax = signal(false);

  readonly kinds = computed((): readonly SelectOption[] => [
    { id: 'PG', label: this.translate.instant('cbill.facilitatore.generico') },
    { id: CAR_TAX, label: this.translate.instant('cbill.facilitatore.bolloAci') },
  ]);
  readonly vehicles = computed((): readonly SelectOption[] =>
    Object.entries(this.settings().tipiVeicolo).map(([name, code]) => ({
      id: code,
      label: translate(this.translate, `cbill.nuovoPagamento.diretto.label.tipoveicolo_${code}`, name),
    })),
  );

  /** The biller that was picked or came with an order, in place of being typed. */
  private known?: string;

  constructor() {
    const { codiceBiller, facilitatore } = this.controls;
    codiceBiller.valueChanges.subscribe((code) => this.forgetOther(code));
    facilitatore.valueChanges.subscribe((kind) => this.ask(kind?.id === CAR_TAX));
    this.offerKinds(null);
  }

  started({ parametri }: CBillParameters): void {
    this.settings.set(readParameters(CBILL_PARAMETERS, parametri));
  }

  pick({ codiceBiller, intestazione, servizi }: Biller): void {
    this.setBiller(codiceBiller, intestazione);
    this.offerKinds(servizi);
  }

  takesCarTax(biller?: Biller): boolean {
    return this.settings().offersCarTax && !!biller?.servizi?.includes(CAR_TAX);
  }

  pickCarTax(biller: Biller): void {
    this.pick(biller);
    this.controls.facilitatore.setValue(this.kinds()[1]!);
  }

  /** What the car tax is paid for; nothing of a bill. */
  vehicle(): Vehicle | undefined {
    const { veicolo, targa } = this.controls;
    return this.isCarTax() ? { type: veicolo.value?.label, plate: targa.value?.toUpperCase() } : undefined;
  }

  /** How the form stands, without what belongs to the account. */
  toOrder(): CBill {
    const { codiceBiller, intestazioneBiller, numeroFattura, importo, veicolo, targa } = this.controls;
    return {
      codiceBiller: codiceBiller.value,
      descrizioneBiller: intestazioneBiller.value,
      dataScadenza: null,
      ...(this.isCarTax()
        ? {
            numeroFattura: `${CAR_TAX}${veicolo.value?.id ?? ''}${(targa.value ?? '').toUpperCase()}`,
            importo: ANY_AMOUNT,
            facilitatore: CAR_TAX,
          }
        : { numeroFattura: numeroFattura.value, importo: importo.value || undefined }),
    };
  }

  /** Whether an order was a bill or the car tax is up to itself, whatever the form was for. */
  fromOrder(order: Partial<CBill>): void {
    const { codiceBiller, numeroFattura, importo } = order;
    const { billerBolloAci, offersCarTax } = this.settings();
    const [, vehicle, plate] = /^BA(.?)(.*)$/.exec(numeroFattura ?? '') ?? [];
    const isCarTax = offersCarTax && codiceBiller === billerBolloAci && plate !== undefined;
    this.setBiller(codiceBiller ?? '', order.intestazioneBiller ?? order.descrizioneBiller ?? '');
    this.offerKinds(isCarTax ? CAR_TAX : null);
    if (isCarTax) {
      this.controls.facilitatore.setValue(this.kinds()[1]!);
      this.controls.veicolo.setValue(
        vehicle ? (findById(this.vehicles(), vehicle) ?? this.vehicles()[0] ?? null) : null,
      );
      this.controls.targa.setValue(plate);
    } else {
      this.controls.numeroFattura.setValue(numeroFattura ?? '');
      this.controls.importo.setValue(importo ?? null);
    }
  }

  private setBiller(code: string, name: string): void {
    this.known = undefined;
    this.controls.codiceBiller.setValue(code);
    this.controls.intestazioneBiller.setValue(name);
    this.known = code;
  }

  /** Under another code nothing of the biller before may be paid. */
  private forgetOther(code: string | null): void {
    if (this.known === undefined || code === this.known) return;
    this.known = undefined;
    this.controls.intestazioneBiller.setValue('');
    this.controls.targa.setValue('');
    this.offerKinds(null);
  }

  private offerKinds(services?: string | null): void {
    const asks = this.settings().offersCarTax && !!services?.includes(CAR_TAX);
    this.asksForKind.set(asks);
    this.controls.facilitatore.setValue(null);
    allow(asks, this.controls.facilitatore);
  }

  /** The fields out of sight keep what they have, but count for nothing. */
  private ask(isCarTax: boolean): void {
    const { numeroFattura, importo, veicolo, targa } = this.controls;
    this.isCarTax.set(isCarTax);
    allow(!isCarTax, numeroFattura, importo);
    allow(isCarTax, veicolo, targa);
  }
}

function allow(isAsked: boolean, ...controls: readonly AbstractControl[]): void {
  controls.forEach((control) => control[isAsked ? 'enable' : 'disable']());
}
