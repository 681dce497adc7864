import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterRenderEffect,
  booleanAttribute,
  inject,
  input,
  untracked,
} from '@angular/core';
import { calendarOutline } from 'ionicons/icons';
import { Day, KstdatePipe, today } from '@/core/formats/dates';
import { ModalService } from '../../overlays/modal-service';
import { FIELD, FieldControl } from '../field/field-control';
import { SheetField } from '../../elements/sheet/sheet-field';
import type { CalendarParameters } from './calendar-picker';

/** Which days can be picked. */
export interface CalendarOptions {
  /** Day that the picker opens on, instead of the field's value. */
  readonly newDate?: Day | null;
  /** First day that can be picked, by default the field's first value. With null, only `disablePastDays` limits it. */
  readonly startDate?: Day | null;
  readonly endDate?: Day | null;
  /** True by default. */
  readonly disablePastDays?: boolean;
  /** True by default. */
  readonly disableWeekend?: boolean;
  readonly disableDates?: readonly Day[];
}

/** A date that is picked in a calendar. By default, an empty field is prefilled with today. */
@Component({
  selector: 'core-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KstdatePipe, SheetField],
  hostDirectives: [FIELD],
  template: ` <sheet-field [text]="field.value() | kstdate" [icon]="icon" [choose]="choose" /> `,
})
export class CoreCalendar {
  readonly options = input<CalendarOptions>({});
  /** Doesn't prefill an empty field with today. */
  readonly noAutocomplete = input(false, { transform: booleanAttribute });

  protected readonly field = inject<FieldControl<Day>>(FieldControl);
  protected readonly icon = calendarOutline;

  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  private first?: Day;

  constructor() {
    afterRenderEffect(() => {
      const day = this.field.value() ?? (this.noAutocomplete() ? null : today());
      this.first ??= day ?? undefined;
      if (day !== this.field.value()) {
        untracked(() => this.field.fill(day));
      }
    });
  }

  protected readonly choose = async (options: object): Promise<void> => {
    const { startDate = this.first, disablePastDays = true, disableWeekend = true } = this.options();
    const { endDate: max = null, disableDates = [], newDate } = this.options();
    const min = disablePastDays && (startDate ?? '') < today() ? today() : (startDate ?? null);
    const shown = newDate ?? this.field.value();
    const day = await this.modals.show<Day>(
      () => import('./calendar-picker').then((m) => m.CalendarPicker),
      {
        label: this.field.shown().label,
        // A day outside the limits isn't shown as selected.
        day: shown && shown >= (min ?? '') && shown <= (max ?? shown) ? shown : null,
        min,
        max,
        disableWeekend,
        disableDates,
      } satisfies CalendarParameters,
      { ...options, owner: this.destroyRef },
    );
    if (day) {
      this.field.change(day);
    }
  };
}
