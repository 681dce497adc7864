import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Day, ServerDate, toDay } from '../kastrel-core/formats/dates';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect, MultipleFilter, SelectOption } from '../kastrel-kit/fields/select/core-select';
import { AmountFields } from '../kastrel-kit/list/amount-fields';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { PeriodFields, periodText } from '../kastrel-kit/list/period-fields';
import { PaymentParameters, PaymentQuery } from './payment';

const KEY = 'DEFAULT.ELENCOPAGAMENTI';

export function paymentForm() {
  return new FormGroup({
    dataIniziale: new FormControl<Day | null>(null),
    dataFinale: new FormControl<Day | null>(null),
    tipologie: new FormControl<readonly SelectOption[]>([], { nonNullable: true }),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    descrizione: new FormControl(''),
    codiceFiscale: new FormControl(''),
    /** Empty for every state. */
    stato: new FormControl('', { nonNullable: true }),
  });
}

export type PaymentForm = ReturnType<typeof paymentForm>;

/** The period that each account begins with. */
export function usualPeriod({ parametri }: PaymentParameters) {
  const day = (name: string) => toDay(parametri[`${KEY}.${name}`] as ServerDate);
  return { dataIniziale: day('DATA_INIZIALE'), dataFinale: day('DATA_FINALE') };
}

/** The kinds that the screen begins with. */
export function usualKinds({ parametri, tipologie }: PaymentParameters): readonly string[] {
  // A list or one text.
  const usual = parametri[`${KEY}.TIPO_PAGAMENTO_DEFAULT`] as readonly string[] | string | null | undefined;
  return (tipologie ?? []).filter((code) => usual?.includes(code));
}

/** An amount that cannot be read is none. */
export function paymentQuery(form: PaymentForm): PaymentQuery {
  const { dataIniziale, dataFinale, importoDa, importoA, descrizione, codiceFiscale, stato, tipologie } =
    form.getRawValue();
  return {
    dataDa: dataIniziale ?? undefined,
    dataA: dataFinale ?? undefined,
    importoDa: importoDa ? `${importoDa}` : undefined,
    importoA: importoA ? `${importoA}` : undefined,
    paroleChiave: descrizione || null,
    codiceFiscale: codiceFiscale || null,
    stato: stato ? [stato] : [],
    tipologie: tipologie.map(({ id }) => id as string),
  };
}

/** Narrows the payments by period, kind, amount, words, tax code and state. */
@Component({
  selector: 'payment-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, PeriodFields, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class PaymentFilter {
  readonly form = input.required<PaymentForm>();
  readonly parameters = input.required<PaymentParameters | undefined>();
  /** What the list was last asked for; undefined before. */
  readonly asked = input.required<PaymentQuery | undefined>();

  readonly applied = output();

  private readonly translate = inject(TranslateService);

  protected readonly period = computed(() => {
    const asked = this.asked();
    return asked && periodText(asked.dataDa, asked.dataA, this.translate.currentLang());
  });
  protected readonly narrowed = computed(() => {
    const { importoDa, importoA, paroleChiave, codiceFiscale, stato, tipologie } = this.asked() ?? {};
    return [importoDa, importoA, paroleChiave, codiceFiscale, stato, tipologie].some((one) => one?.length);
  });
  protected readonly limits = computed(() => ({
    longest: Number(this.parameters()?.parametri[`${KEY}.DIFFERENZADATE`]) || null,
  }));
  protected readonly tipologie = computed(() =>
    (this.parameters()?.tipologie ?? []).map((id): SelectOption => ({
      id,
      label: this.text('tipologia', id),
    })),
  );
  protected readonly stati = computed(() => {
    const states = (this.parameters()?.stati ?? []).map((code) => [code, this.text('stati', code)]);
    return Object.fromEntries([['', this.text('stati', 'tutti')], ...states]) as Record<string, string>;
  });
  protected readonly filtriVeloci: readonly MultipleFilter[] = [
    { label: 'elencopagamenti.filtri.tutti', value: 'all' },
    { label: 'elencopagamenti.filtri.nessuno', value: 'none' },
  ];

  private text(texts: string, code: string): string {
    this.translate.currentLang();
    return this.translate.instant(`elencopagamenti.${texts}.${code}`);
  }
}
