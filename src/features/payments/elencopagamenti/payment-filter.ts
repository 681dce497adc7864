import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { codeText } from '@/core/texts/code-text';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, EVERY_OPTION, SelectOption } from '@/kit/fields/select/core-select';
import { AmountFields } from '@/kit/list/amount-fields';
import { givenPeriod } from '@/kit/list/given-period';
import type { CriteriaOf, ListCriteria } from '@/kit/list/list-criteria';
import { ListFilter } from '@/kit/list/list-filter';
import type { PeriodLimits } from '@/kit/list/period-fields';
import { PaymentParameters, PaymentQuery } from './payment';

const KEY = 'DEFAULT.ELENCOPAGAMENTI';

export function paymentFields() {
  return new FormGroup({
    tipologie: new FormControl<readonly SelectOption[]>([], { nonNullable: true }),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    descrizione: new FormControl(''),
    codiceFiscale: new FormControl(''),
    stato: new FormControl(EVERY_OPTION),
  });
}

type PaymentFields = ReturnType<typeof paymentFields>;

/** The default period of the list, and the longest one allowed, in days. */
export function usualPeriod({ parametri }: PaymentParameters) {
  return { ...givenPeriod(parametri, KEY), longest: Number(parametri[`${KEY}.DIFFERENZADATE`]) || null };
}

/** The kinds selected by default. */
export function usualKinds({ parametri, tipologie }: PaymentParameters): readonly string[] {
  // The bank may send a list or a single text.
  const usual = parametri[`${KEY}.TIPO_PAGAMENTO_DEFAULT`] as readonly string[] | string | null | undefined;
  return (tipologie ?? []).filter((code) => usual?.includes(code));
}

/** An amount that can't be read sets no limit. */
export function paymentQuery(criteria: CriteriaOf<PaymentFields>): PaymentQuery {
  const { dataIniziale, dataFinale, importoDa, importoA, descrizione, codiceFiscale, stato, tipologie } =
    criteria;
  return {
    dataDa: dataIniziale ?? undefined,
    dataA: dataFinale ?? undefined,
    importoDa: importoDa ? `${importoDa}` : undefined,
    importoA: importoA ? `${importoA}` : undefined,
    paroleChiave: descrizione || null,
    codiceFiscale: codiceFiscale || null,
    stato: stato?.id ? [stato.id as string] : [],
    tipologie: tipologie.map(({ id }: SelectOption) => id as string),
  };
}

/** Options for the server's codes, with their texts as labels. */
export function paymentOptions(
  translate: TranslateService,
  texts: string,
  codes: readonly string[] | null = [],
) {
  return (codes ?? []).map((id): SelectOption => ({
    id,
    label: codeText(translate, `elencopagamenti.${texts}.${id}`),
  }));
}

/** Filters the payments by period, kind, amount, words, tax code and state. */
@Component({
  selector: 'payment-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class PaymentFilter {
  readonly criteria = input.required<ListCriteria<PaymentFields>>();
  readonly limits = input.required<PeriodLimits>();
  readonly parameters = input.required<PaymentParameters | undefined>();

  readonly applied = output();

  private readonly translate = inject(TranslateService);

  protected readonly tipologie = computed(() => this.options('tipologia', this.parameters()?.tipologie));
  protected readonly stati = computed((): readonly SelectOption[] => [
    { id: '', label: this.translate.instant('elencopagamenti.stati.tutti') },
    ...this.options('stati', this.parameters()?.stati),
  ]);

  private options(texts: string, codes: readonly string[] | null | undefined): readonly SelectOption[] {
    this.translate.currentLang();
    return paymentOptions(this.translate, texts, codes);
  }
}
