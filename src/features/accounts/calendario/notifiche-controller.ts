import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { closeOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { toDay, today } from '@/core/formats/dates';
import type { Occorrenza } from './appuntamento';
import { CalendarioServices } from './calendario-services';
import type { RowButton } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { ButtonCooldown } from '@/kit/overlays/button-cooldown';
import { AppointmentList } from './appointment-list';
import { byDay } from './by-day';
import { CalendarPage } from './calendar-page';

/** The bank's reminders of the customer's appointments. */
@Component({
  selector: 'notifiche-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AppointmentList, CalendarPage],
  template: `
    <calendar-page>
      <appointment-list
        notices
        emptyText="calendario.notifiche.nessuna"
        [list]="notices"
        [buttons]="buttons"
        (changed)="notices.load()"
      />
    </calendar-page>
  `,
})
export class NotificheController {
  private readonly loading = inject(LoadingService);
  private readonly services = inject(CalendarioServices);
  private readonly cooldown = new ButtonCooldown();

  protected readonly notices = new Loadable(async () => byDay(await this.services.getNotifiche()));

  constructor() {
    void this.notices.load();
  }

  /** Notices of today can't be deleted. */
  protected readonly buttons = (notice: Occorrenza): readonly RowButton[] =>
    notice.modificabile && toDay(notice.data) !== today()
      ? [{ label: 'calendario.notifiche.elimina', icon: closeOutline, run: () => this.delete(notice) }]
      : [];

  private async delete({ id }: Occorrenza): Promise<void> {
    if (this.cooldown.isOn()) return;
    const isDeleted = await this.loading.succeeds(async () => {
      await this.services.eliminaNotifica(id);
      await this.notices.load();
    });
    // The next notice has moved under the customer's finger: ignore a second tap.
    if (isDeleted) this.cooldown.begin();
  }
}
