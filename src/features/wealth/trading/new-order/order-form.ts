import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { Day, toServerDate } from '@/core/formats/dates';
import type { SelectOption } from '@/kit/fields/select/core-select';
import type { Dossier } from '@/domain/inquiry/dossier';
import type { Figure } from '../markets/quote';
import type { AdvancedParameters } from '../orders/order-parameters';
import type { Wanted } from '../orders/trading-orders-service';
import { endsOnDay } from './order-choices';

/** Up to a limit, or at the best available price. */
export type PriceType = 'prezzoLimitato' | 'alMeglio';

const option = () => new FormControl<SelectOption | null>(null);

/**
 * A field for a price or a quantity: above zero, with a limited number of decimals. A prefilled value, such as a price
 * from the order book, is always valid.
 */
function orderFigure(value: Figure, decimals: () => number) {
  const given = Number(value) || null;
  const check: ValidatorFn = ({ value: figure }) => {
    if (typeof figure !== 'number' || Number.isNaN(figure)) return null;
    if (figure === given) return null;
    if (figure <= 0) return { minimumValidation: 'trading.maggioreDiZero' };
    return Number(figure.toFixed(decimals())) === figure ? null : { decimals: 'trading.troppiDecimali' };
  };
  return new FormControl<number | null>(given, [Validators.required, check]);
}

export function orderForm(price: Figure, quantity: Figure, decimals: () => number) {
  const form = new FormGroup({
    rapporto: new FormControl<(SelectOption & Dossier) | null>(null, Validators.required),
    mercato: new FormControl<SelectOption | null>(null, Validators.required),
    quantita: orderFigure(quantity, decimals),
    tipoPrezzo: new FormControl<PriceType>('prezzoLimitato', { nonNullable: true }),
    prezzoLimite: orderFigure(price, decimals),
    /** Whether the advanced options are visible. They are sent even while they are hidden. */
    avanzati: new FormControl(false),
    esecuzione: option(),
    condizioneQuantita: option(),
    condizionePrezzo: option(),
    validita: option(),
    scadenza: new FormControl<Day | null>(null),
  });
  const { prezzoLimite, tipoPrezzo } = form.controls;
  // An order at the best price has no limit, so the limit must not make the form invalid.
  tipoPrezzo.valueChanges.subscribe((type) =>
    prezzoLimite[type === 'prezzoLimitato' ? 'enable' : 'disable'](),
  );
  return form;
}

export type OrderForm = ReturnType<typeof orderForm>;

export const codeOf = (chosen: SelectOption | null | undefined): string | undefined =>
  chosen ? `${chosen.id}` : undefined;

/** If the order has no limit, the limit price is sent empty. If it has no last day, the bank's default is sent. */
export function toOrderRequest(
  { isin, type }: Pick<Wanted, 'isin' | 'type'>,
  form: ReturnType<OrderForm['getRawValue']>,
  parameters: AdvancedParameters,
): object {
  const isLimited = form.tipoPrezzo === 'prezzoLimitato';
  const validita = codeOf(form.validita);
  const day = endsOnDay(parameters, validita) ? form.scadenza : null;
  return {
    codiceIsin: isin,
    segno: type,
    quantita: form.quantita,
    mercato: codeOf(form.mercato),
    prezzoLimitato: `${isLimited}`,
    prezzoLimite: isLimited ? form.prezzoLimite : '',
    dataScadenza: null,
    comboTipoOrdinePrezzoSelector: form.tipoPrezzo,
    parametriAvanzati: {
      esecuzione: codeOf(form.esecuzione),
      prezzo: codeOf(form.condizionePrezzo),
      quantita: codeOf(form.condizioneQuantita) ?? '',
      validita,
      ...(day
        ? { validitaDataScadenza: toServerDate(day) }
        : { validitaDataScadenza: parameters.validitaDataScadenzaDefault, dataScadenza: null }),
    },
  };
}
