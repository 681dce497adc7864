import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { ServerDate, toDay, today } from '@/core/formats/dates';
import { ParameterMap, countOf } from '@/core/session/parameters';
import { codeText } from '@/core/texts/code-text';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { AmountFields } from '@/kit/list/amount-fields';
import type { CriteriaOf, ListCriteria } from '@/kit/list/list-criteria';
import { ListFilter } from '@/kit/list/list-filter';
import type { OrderQuery } from '@/orders/order/order-client';
import type { StandingOrderParameters, Texts } from './standing-order';

const KEY = 'DEFAULT.BONIFICORIPETITIVO';

export function standingOrderFields() {
  return new FormGroup({
    stati: new FormControl<readonly SelectOption[]>([]),
    statiStorici: new FormControl<readonly SelectOption[]>([]),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    causale: new FormControl(''),
    beneficiario: new FormControl(''),
  });
}

type StandingOrderFields = ReturnType<typeof standingOrderFields>;

/** The default period, proposed by the bank. */
export function usualPeriod(parametri: ParameterMap = {}) {
  const day = (name: string) => toDay(parametri[`${KEY}.${name}`] as ServerDate) ?? today();
  return { dataIniziale: day('DATA_INIZIALE'), dataFinale: day('DATA_FINALE') };
}

/** Query for the list; the server applies all filters. An amount that can't be read sets no limit. */
export function standingOrderQuery(criteria: CriteriaOf<StandingOrderFields>, parametri: ParameterMap = {}) {
  const { stati, statiStorici, importoDa, importoA, causale, beneficiario, ...period } = criteria;
  return {
    ...period,
    importoMinimo: Number.isNaN(importoDa) ? null : importoDa,
    importoMassimo: Number.isNaN(importoA) ? null : importoA,
    causale: causale || null,
    beneficiario: beneficiario || null,
    elencoStato: [...(stati ?? []), ...(statiStorici ?? [])].map(({ id }) => id).join(','),
    numeroRisultati: countOf(parametri, `${KEY}.NUMBON`),
    ordinamento: (parametri[`${KEY}.ORDINAMENTO`] as string | undefined) || 'DESC',
  } satisfies OrderQuery;
}

/** Filters the standing orders by period and, if the bank allows it, by state, amount, reason and payee. */
@Component({
  selector: 'standing-order-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class StandingOrderFilter {
  readonly criteria = input.required<ListCriteria<StandingOrderFields>>();
  readonly parameters = input.required<StandingOrderParameters | undefined>();

  readonly applied = output();

  private readonly translate = inject(TranslateService);

  protected readonly isAdvanced = computed(() => !!this.parameters()?.parametri[`${KEY}.RICERCA_AVANZATA`]);
  protected readonly states = computed(() => this.optionsOf('stati', this.parameters()?.statiAttivi));
  protected readonly pastStates = computed(() =>
    this.optionsOf('statiStorici', this.parameters()?.statiStorici),
  );

  private optionsOf(texts: string, codes?: Texts | null): readonly SelectOption[] {
    return Object.keys(codes ?? {}).map((id) => ({
      id,
      label: codeText(this.translate, `bonificiperiodici.${texts}.${id}`),
    }));
  }
}
