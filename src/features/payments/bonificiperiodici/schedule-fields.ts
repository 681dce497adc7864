import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CalendarOptions, CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreLabel } from '@/kit/fields/label/core-label';
import { CoreSegment, Segment } from '@/kit/fields/segment/core-segment';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { OrderAmount } from '@/orders/order/order-amount';
import { ScheduleEntry } from './schedule-entry';

const KEY = 'bonificiperiodici';

/** How much a standing order pays, how often, on which day and until when. */
@Component({
  selector: 'schedule-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoreCalendar,
    CoreInput,
    CoreLabel,
    CoreSegment,
    CoreSelect,
    CoreToggle,
    OrderAmount,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: 'templates/schedule-fields.html',
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0 0 12px;
      color: var(--kst-ink-soft);
      font-size: var(--kst-text-small);
    }
  `,
})
export class ScheduleFields {
  readonly entry = input.required<ScheduleEntry>();
  /** The balance that an instalment may not exceed. */
  readonly available = input<number | null>();

  private readonly translate = inject(TranslateService);

  protected readonly anyDay: CalendarOptions = {
    disablePastDays: false,
    disableWeekend: false,
    startDate: null,
  };
  /** The last day can't be before the first payment, if the form shows one. */
  protected readonly lastDays = computed((): CalendarOptions => ({
    ...this.anyDay,
    startDate: this.entry().first(),
  }));
  protected readonly edges: readonly Segment<'' | 'I' | 'F'>[] = [
    { id: 'I', label: `${KEY}.tipiGiorno.inizioMese` },
    { id: 'F', label: `${KEY}.tipiGiorno.fineMese` },
  ];
  protected readonly durations: readonly Segment<string>[] = [
    { id: 'R', label: `${KEY}.tipiDisposizione.finoArevoca` },
    { id: 'S', label: `${KEY}.tipiDisposizione.dataScadenza` },
    { id: 'N', label: `${KEY}.tipiDisposizione.numeroRate` },
  ];
  protected readonly dateTypes = this.textsOf({ AC: 'accreditoBeneficiario', AD: 'addebitoOrdinante' });
  protected readonly days = Object.fromEntries(
    Array.from({ length: 31 }, (_, index) => [`${index + 1}`, `${index + 1}`]),
  );

  private textsOf(codes: Readonly<Record<string, string>>): Record<string, string> {
    const entries = Object.entries(codes);
    return Object.fromEntries(
      entries.map(([code, name]) => [code, this.translate.instant(`${KEY}.tipiData.${name}`)]),
    );
  }
}
