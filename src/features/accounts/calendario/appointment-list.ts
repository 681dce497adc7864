import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Appuntamento, Occorrenza, dayOf } from './appuntamento';
import { CalendarioServices } from './calendario-services';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry, RowButton } from '@/kit/list/list-entry';
import type { Reloadable } from '@/kit/list/loadable';
import { AppointmentDetail } from './appointment-detail';
import { titleOf } from './appointment-texts';
import { markColour } from './mark-colour';

/** Appointments grouped by day; a tap opens the details. */
@Component({
  selector: 'appointment-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AppointmentDetail, ItemList],
  template: `
    <item-list
      days
      detailTitle="generic.dettagli"
      [emptyText]="emptyText()"
      [list]="list()"
      [items]="items()"
      [entry]="entry()"
      [key]="key"
      [read]="read"
      [loadable]="loadable()"
    >
      <ng-template let-occurrence let-record="record">
        <appointment-detail
          [occurrence]="occurrence"
          [record]="record"
          [noticed]="notices()"
          (changed)="changed.emit()"
          (leaving)="leaving.emit()"
        />
      </ng-template>
    </item-list>
  `,
  styles: ':host { display: block; }',
})
export class AppointmentList {
  readonly list = input<Reloadable<readonly Occorrenza[]>>();
  /**
   * Appointments that the parent has loaded and filtered, undefined while loading. Replaces `list`, and needs
   * `loadable`.
   */
  readonly items = input<readonly Occorrenza[]>();
  readonly loadable = input<Reloadable>();
  /** Text key. */
  readonly emptyText = input('calendario.cerca.form.nessunRisultato');
  /** The items are notices of appointments. */
  readonly notices = input(false, { transform: booleanAttribute });
  readonly buttons = input<(item: Occorrenza) => readonly RowButton[]>();

  /** An appointment is changed or deleted. */
  readonly changed = output();
  /** The customer goes to another screen. */
  readonly leaving = output();

  private readonly services = inject(CalendarioServices);
  private readonly translate = inject(TranslateService);

  protected readonly entry = computed(() => {
    const buttons = this.buttons();
    this.translate.currentLang();
    return (one: Occorrenza, appointment?: Appuntamento): ListEntry => ({
      title: titleOf(one, this.translate),
      day: dayOf(one, appointment, this.notices()),
      colour: markColour(one),
      buttons: buttons?.(one),
    });
  });
  protected readonly key = ({ id }: Occorrenza) => id;
  protected readonly read = ({ idAppuntamento }: Occorrenza) =>
    this.services.getDettagliAppuntamento(idAppuntamento);
}
