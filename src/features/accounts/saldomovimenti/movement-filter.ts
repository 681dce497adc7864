import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { codeText } from '@/core/texts/code-text';
import type { MovimentiQuery } from '@/domain/accounts/movimenti';
import { SaldoMovimentiServices } from '@/domain/accounts/saldo-movimenti-services';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect, MultipleFilter, SelectOption } from '@/kit/fields/select/core-select';
import { AmountFields } from '@/kit/list/amount-fields';
import type { CriteriaOf, ListCriteria } from '@/kit/list/list-criteria';
import { ListFilter } from '@/kit/list/list-filter';
import type { PeriodLimits } from '@/kit/list/period-fields';

/** A group of movements, such as outgoing card payments. */
interface GroupOption extends SelectOption {
  readonly id: string;
  /** "A" for income, "D" for expenses. */
  readonly segno: string;
}

export function movementFields() {
  return new FormGroup({
    gruppi: new FormControl<readonly GroupOption[]>([]),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    descrizione: new FormControl(''),
  });
}

type MovementFields = ReturnType<typeof movementFields>;

/** Query for the server, which applies all filters. Amounts that can't be read are left out. */
export function movementQuery(criteria: CriteriaOf<MovementFields>): MovimentiQuery {
  const { gruppi, importoDa, importoA, descrizione, ...period } = criteria;
  return {
    ...period,
    gruppi: gruppi?.map(({ id }) => id).join(',') || null,
    importoDa: Number.isNaN(importoDa) ? null : importoDa,
    importoA: Number.isNaN(importoA) ? null : importoA,
    keyword: descrizione || null,
  };
}

/** Filters the movements by kind, amount and description. */
@Component({
  selector: 'movement-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class MovementFilter {
  readonly criteria = input.required<ListCriteria<MovementFields>>();
  readonly limits = input.required<PeriodLimits>();

  readonly applied = output();

  private readonly services = inject(SaldoMovimentiServices);
  private readonly translate = inject(TranslateService);

  protected readonly gruppi = signal<readonly GroupOption[]>([]);
  protected readonly filtriVeloci = computed((): readonly MultipleFilter[] => [
    ...this.criteria().quick,
    { label: 'saldomovimenti.filtri.entrate', value: 'custom', custom: { segno: 'A' } },
    { label: 'saldomovimenti.filtri.uscite', value: 'custom', custom: { segno: 'D' } },
  ]);

  /** If the groups can't be loaded, the other filters still work. */
  protected async caricaGruppi(): Promise<void> {
    const groups = await this.services.getGruppi().catch(() => []);
    this.gruppi.set(
      groups.map(({ codiceGruppo: id }) => ({
        id,
        label: codeText(this.translate, `saldomovimenti.gruppi.${id}`),
        segno: id.slice(-1),
      })),
    );
  }
}
