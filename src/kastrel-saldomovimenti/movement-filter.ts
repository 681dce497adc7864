import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import type { MovimentiQuery } from '../kastrel-domain-model/accounts/movimenti';
import { SaldoMovimentiServices } from '../kastrel-domain-model/accounts/saldo-movimenti-services';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { CoreSelect, MultipleFilter, SelectOption } from '../kastrel-kit/fields/select/core-select';
import { Day } from '../kastrel-core/formats/dates';
import { AmountFields } from '../kastrel-kit/list/amount-fields';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { PeriodFields, PeriodLimits, periodText } from '../kastrel-kit/list/period-fields';

/** A kind of movement, such as payments by card that went out. */
interface GroupOption extends SelectOption {
  readonly id: string;
  /** "A" came in, "D" went out. */
  readonly segno: string;
}

export function movementForm() {
  return new FormGroup({
    dataIniziale: new FormControl<Day | null>(null),
    dataFinale: new FormControl<Day | null>(null),
    gruppi: new FormControl<readonly GroupOption[]>([]),
    importoDa: new FormControl<number | null>(null),
    importoA: new FormControl<number | null>(null),
    descrizione: new FormControl(''),
  });
}

export type MovementForm = ReturnType<typeof movementForm>;

/** What the server is asked for; it applies every filter. An amount that cannot be read is none. */
export function movementQuery({ value }: MovementForm): MovimentiQuery {
  const { gruppi, importoDa, importoA, descrizione, ...period } = value;
  return {
    ...period,
    gruppi: gruppi?.map(({ id }) => id).join(',') || null,
    importoDa: Number.isNaN(importoDa) ? null : importoDa,
    importoA: Number.isNaN(importoA) ? null : importoA,
    keyword: descrizione || null,
  };
}

/** Narrows the movements by period, kind, amount and description. */
@Component({
  selector: 'movement-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountFields, CoreInput, CoreSelect, ListFilter, PeriodFields, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class MovementFilter {
  readonly form = input.required<MovementForm>();
  readonly limits = input.required<PeriodLimits>();
  /** What the list was last asked for; undefined before. */
  readonly asked = input.required<MovimentiQuery | undefined>();

  readonly applied = output();

  private readonly services = inject(SaldoMovimentiServices);
  private readonly translate = inject(TranslateService);

  protected readonly period = computed(() => {
    const asked = this.asked();
    return asked && periodText(asked.dataIniziale, asked.dataFinale, this.translate.currentLang());
  });
  protected readonly narrowed = computed(() => {
    const { gruppi, importoDa, importoA, keyword } = this.asked() ?? {};
    return [gruppi, importoDa, importoA, keyword].some((value) => value != null);
  });
  protected readonly gruppi = signal<readonly GroupOption[]>([]);
  protected readonly filtriVeloci: readonly MultipleFilter[] = [
    { label: 'saldomovimenti.filtri.tutti', value: 'all' },
    { label: 'saldomovimenti.filtri.nessuno', value: 'none' },
    { label: 'saldomovimenti.filtri.entrate', value: 'custom', custom: { segno: 'A' } },
    { label: 'saldomovimenti.filtri.uscite', value: 'custom', custom: { segno: 'D' } },
  ];

  /** Without the kinds the other fields filter all the same. */
  protected async caricaGruppi(): Promise<void> {
    const groups = await this.services.getGruppi().catch(() => []);
    this.gruppi.set(
      groups.map(({ codiceGruppo: id }) => ({
        id,
        label: this.translate.instant(`saldomovimenti.gruppi.${id}`),
        segno: id.slice(-1),
      })),
    );
  }
}
