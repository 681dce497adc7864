/*
 * Shows Ionic's month grid in a sheet and closes the modal with the picked day. The limits and the
 * selected day come from the opener through `ModalRef`. A tap on a day confirms the grid, whose
 * change event then closes the modal with the first ten characters of the value, such as
 * `2026-12-22`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  viewChild,
} from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Day } from '@/core/formats/dates';
import { ModalRef } from '../../overlays/modal-ref';
import { CoreSheet } from '../../elements/sheet/core-sheet';
import { nameGrid } from './grid-names';

export interface CalendarParameters {
  /** Text key that says what the date is for. */
  readonly label: string;
  /**
   * Null opens the grid without a selected day.
   */
  readonly day: Day | null;
  readonly min: Day | null;
  /**
   * With null, the template sets the end of 2100 as the limit.
   */
  readonly max: Day | null;
  readonly disableWeekend: boolean;
  readonly disableDates: readonly Day[];
}

/** The month grid of a date field: a tap on a day picks it. */
@Component({
  selector: 'calendar-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, IonDatetime, TranslatePipe],
  template: `
    <core-sheet label="GENERIC.CALENDAR" [about]="parameters.label">
      <ion-datetime
        #picker
        presentation="date"
        size="cover"
        [firstDayOfWeek]="1"
        [locale]="language()"
        [value]="parameters.day"
        [min]="parameters.min ?? undefined"
        [max]="parameters.max ?? '2100-12-31'"
        [isDateEnabled]="isDateEnabled"
        (ionChange)="modal.closeModal($any($event.detail.value).slice(0, 10))"
        (click)="tapped($event) && picker.confirm()"
      >
        <!-- Without a button in this slot, Ionic treats the choice of a month as the choice of a day. -->
        <button slot="buttons" type="button" (click)="picker.reset()">
          {{ 'generic.campo.oggi' | translate }}
        </button>
      </ion-datetime>
    </core-sheet>
  `,
  styleUrl: 'calendar-picker.css',
})
export class CalendarPicker {
  protected readonly modal = inject<ModalRef<Day, CalendarParameters>>(ModalRef);
  protected readonly parameters = this.modal.parameters;
  private readonly grid = viewChild.required('picker', { read: ElementRef<HTMLElement> });
  private readonly translate = inject(TranslateService);
  protected readonly language = this.translate.currentLang;

  constructor() {
    const destroyRef = inject(DestroyRef);

    // Ionic names its buttons in English only. The month's button is named by the month that it shows.
    afterNextRender(() => {
      // Ionic's buttons are inside its shadow root, out of reach of this template. If there is
      // none, nothing is renamed.
      const grid = this.grid().nativeElement.shadowRoot;
      // `~=` finds the name among several in the `part` attribute.
      const button = (part: string) => grid?.querySelector(`[part~=${part}-button]`);
      const text = (key: string) => this.translate.instant(`generic.campo.${key}`);
      button('month-year')?.setAttribute('aria-labelledby', 'toggle-wrapper');
      button('previous')?.setAttribute('aria-label', text('mesePrecedente'));
      button('next')?.setAttribute('aria-label', text('meseSuccessivo'));
      const words = { Today: text('oggi'), 'Select a month': text('mese'), 'Select a year': text('anno') };
      // The grid redraws its labels, so `nameGrid` keeps watching it and has to be stopped with
      // the component.
      if (grid) destroyRef.onDestroy(nameGrid(grid, words));
    });
  }

  /**
   * An arrow function, because Ionic calls it detached from this component.
   */
  protected readonly isDateEnabled = (date: string): boolean => {
    const day = date.slice(0, 10) as Day;
    const { disableWeekend, disableDates } = this.parameters;
    // A date without a time is parsed as midnight UTC. West of Greenwich, the local weekday of
    // Saturday 2026-12-26 would be Friday.
    return !(disableWeekend && [0, 6].includes(new Date(day).getUTCDay())) && !disableDates.includes(day);
  };

  /**
   * Outside the shadow root, the event's target is the whole grid, so the tapped day is found in
   * the composed path. Taps on other parts, such as the arrows, confirm nothing.
   */
  protected tapped(event: Event): boolean {
    return event.composedPath().some((node) => node instanceof Element && node.part.contains('calendar-day'));
  }
}
