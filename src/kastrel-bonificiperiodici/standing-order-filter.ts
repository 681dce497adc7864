import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Day, ServerDate, toDay, today } from '../kastrel-core/formats/dates';
import type { ParameterMap } from '../kastrel-core/session/parameters';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect, MultipleFilter, SelectOption } from '../kastrel-kit/fields/select/core-select';
import { AmountFields } from '../kastrel-kit/list/amount-fields';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { PeriodFields, periodText } from '../kastrel-kit/list/period-fields';
import type { OrderQuery } from '../kastrel-orders/order/order-client';
import type { StandingOrderParameters, Texts } from './standing-order';

const KEY = 'DEFAULT.BONIFICORIPETITIVO';

export function standingOrderFilter() {
  return new FormGroup({
    dataIniziale: new FormControl<Day | null>(null),
    dataFinale: new FormControl<Day | null>(null),
    stati: new FormControl<readonly SelectOption[]>([]),
    statiStorici: new FormControl<readonly SelectOption[]>([]),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    causale: new FormControl(''),
    beneficiario: new FormControl(''),
  });
}

export type StandingOrderFilterForm = ReturnType<typeof standingOrderFilter>;

/** The period that the bank proposes. */
export function usualPeriod(parametri: ParameterMap = {}) {
  const day = (name: string) => toDay(parametri[`${KEY}.${name}`] as ServerDate) ?? today();
  return { dataIniziale: day('DATA_INIZIALE'), dataFinale: day('DATA_FINALE') };
}

/** What the server is asked for; it applies every filter. An amount that cannot be read is none. */
export function standingOrderQuery({ value }: StandingOrderFilterForm, parametri: ParameterMap = {}) {
  const { stati, statiStorici, importoDa, importoA, causale, beneficiario, ...period } = value;
  return {
    ...period,
    importoMinimo: Number.isNaN(importoDa) ? null : importoDa,
    importoMassimo: Number.isNaN(importoA) ? null : importoA,
    causale: causale || null,
    beneficiario: beneficiario || null,
    elencoStato: [...(stati ?? []), ...(statiStorici ?? [])].map(({ id }) => id).join(','),
    numeroRisultati: parametri[`${KEY}.NUMBON`] as number | undefined,
    ordinamento: (parametri[`${KEY}.ORDINAMENTO`] as string | undefined) || 'DESC',
  } satisfies OrderQuery;
}

/** Narrows the standing orders by period, and by state, amount, reason and payee where the bank allows it. */
@Component({
  selector: 'standing-order-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, PeriodFields, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class StandingOrderFilter {
  readonly form = input.required<StandingOrderFilterForm>();
  readonly parameters = input.required<StandingOrderParameters | undefined>();
  /** What the list was last asked for; undefined before. */
  readonly asked = input.required<ReturnType<typeof standingOrderQuery> | undefined>();

  readonly applied = output();

  private readonly translate = inject(TranslateService);

  protected readonly isAdvanced = computed(() => !!this.parameters()?.parametri[`${KEY}.RICERCA_AVANZATA`]);
  protected readonly period = computed(() => {
    const asked = this.asked();
    return asked && periodText(asked.dataIniziale, asked.dataFinale, this.translate.currentLang());
  });
  protected readonly narrowed = computed(() => {
    const { importoMinimo, importoMassimo, causale, beneficiario, elencoStato } = this.asked() ?? {};
    return !!elencoStato || [importoMinimo, importoMassimo, causale, beneficiario].some((one) => one != null);
  });
  protected readonly states = computed(() => this.optionsOf('stati', this.parameters()?.statiAttivi));
  protected readonly pastStates = computed(() =>
    this.optionsOf('statiStorici', this.parameters()?.statiStorici),
  );
  protected readonly quick: readonly MultipleFilter[] = [
    { label: 'bonificiperiodici.filtri.tutti', value: 'all' },
    { label: 'bonificiperiodici.filtri.nessuno', value: 'none' },
  ];

  private optionsOf(texts: string, codes: Texts = {}): readonly SelectOption[] {
    return Object.keys(codes).map((id) => ({
      id,
      label: this.translate.instant(`bonificiperiodici.${texts}.${id}`),
    }));
  }
}
