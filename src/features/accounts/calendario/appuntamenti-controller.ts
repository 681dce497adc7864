import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline, chevronBackOutline, chevronForwardOutline, searchOutline } from 'ionicons/icons';
import { Day, KstdatePipe, addMonths, toDay, today } from '@/core/formats/dates';
import { CalendarioServices } from './calendario-services';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSegment, Segment } from '@/kit/fields/segment/core-segment';
import { Loadable } from '@/kit/list/loadable';
import { ModalService } from '@/kit/overlays/modal-service';
import { AppointmentList } from './appointment-list';
import { byDay } from './by-day';
import { CalendarPage } from './calendar-page';
import { MonthGrid } from './month-grid';

type View = 'mese' | 'lista';

/** A month's appointments: a grid with the appointments of one day below it, or a list of all. */
@Component({
  selector: 'appuntamenti-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AppointmentList, CalendarPage, CoreIcon, CoreSegment, KstdatePipe, MonthGrid, TranslatePipe],
  templateUrl: 'templates/appuntamenti.html',
  styleUrl: 'templates/appuntamenti.css',
})
export class AppuntamentiController {
  private readonly modals = inject(ModalService);
  private readonly services = inject(CalendarioServices);

  protected readonly views: readonly Segment<View>[] = [
    { id: 'mese', label: 'calendario.vista.mese' },
    { id: 'lista', label: 'calendario.vista.lista' },
  ];
  protected readonly view = signal<View>('mese');
  /** First day of the month. */
  protected readonly month = signal(`${today().slice(0, 7)}-01` as Day);
  protected readonly appointments = new Loadable(async (month: Day) =>
    byDay(await this.services.getAppuntamenti(month)),
  );

  protected readonly tapped = signal<Day | null>(null);
  /** The day that the customer tapped. By default today, or in another month the first day with an appointment. */
  protected readonly day = computed(
    () =>
      this.tapped() ??
      (today().startsWith(this.month().slice(0, 7)) ? today() : toDay(this.appointments.value()?.[0]?.data)),
  );
  protected readonly listed = computed(() => {
    const all = this.appointments.value();
    return this.view() === 'lista' ? all : all?.filter(({ data }) => toDay(data) === this.day());
  });

  protected readonly icons = { addOutline, chevronBackOutline, chevronForwardOutline, searchOutline };

  constructor() {
    this.step(0);
  }

  protected step(months: number): void {
    this.month.update((month) => addMonths(month, months));
    this.tapped.set(null);
    void this.appointments.begin(this.month());
  }

  protected reload(): void {
    void this.appointments.load(this.month());
  }

  protected async add(): Promise<void> {
    const form = () => import('./nuovo-appuntamento').then((m) => m.NuovoAppuntamento);
    if (await this.modals.show<boolean>(form)) this.reload();
  }

  /** Reloads afterwards, because appointments can also be edited from the search. */
  protected async search(): Promise<void> {
    await this.modals.show(() => import('./cerca-appuntamenti').then((m) => m.CercaAppuntamenti));
    this.reload();
  }
}
