import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { createOutline, trashOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { toDay } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { Appuntamento, Occorrenza, dayOf } from './appuntamento';
import { CalendarioServices } from './calendario-services';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { firstDate } from './appointment-form';
import { buildOggettoDaCalendario, functionCode } from './appointment-order';
import { appointmentRows, titleOf } from './appointment-texts';

const TEXTS = 'calendario.dettaglio.form';

/** Details of an appointment, with buttons to edit and delete it, and a link to its order. */
@Component({
  selector: 'appointment-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows, IconTiles],
  template: `
    <icon-tiles [tiles]="tiles()" />
    <detail-rows [rows]="rows()" />
  `,
  styles: ':host { display: block; }',
})
export class AppointmentDetail {
  readonly record = input.required<Appuntamento>();
  /** The occurrence of `record` that the customer tapped. */
  readonly occurrence = input.required<Occorrenza>();
  /** The customer opened the appointment from its notice. */
  readonly noticed = input(false);

  readonly changed = output();
  /** The customer goes to another screen. */
  readonly leaving = output();

  private readonly flatMenu = inject(GlobalServices).flatMenu;
  private readonly functions = inject(EnabledFunctions);
  private readonly loading = inject(LoadingService);
  private readonly modal = inject(ModalRef);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(CalendarioServices);
  private readonly translate = inject(TranslateService);

  protected readonly tiles = computed((): readonly IconTile[] =>
    this.record().modificabile && this.record().creatoDa === 'U'
      ? [
          { label: `${TEXTS}.modifica`, icon: createOutline, run: () => this.edit() },
          { label: `${TEXTS}.elimina`, icon: trashOutline, run: () => this.delete() },
        ]
      : [],
  );
  /** Screen for the order that the appointment is about; null if there is none that the customer can open. */
  private readonly screen = computed(() => {
    const code = functionCode(this.record().operazioneAssociata ?? '');
    // The menu lists the car tax with the bills, not under its function code.
    const isCarTax = code === 'PAGACI' && 'logged.cbill.bolloaci' in this.flatMenu();
    const state = isCarTax ? 'logged.bolloaci' : this.functions.checkAbilitazione(code);
    return state && this.navigation.has(state) ? state : null;
  });
  protected readonly rows = computed(() =>
    appointmentRows(this.record(), this.translate, this.screen() ? () => this.openOrder() : undefined),
  );

  private async edit(): Promise<void> {
    const form = () => import('./nuovo-appuntamento').then((m) => m.NuovoAppuntamento);
    if (await this.modals.show<boolean>(form, this.record())) this.close();
  }

  private async delete(): Promise<void> {
    const { id } = this.record();
    // A notice's day isn't the day of an occurrence, so it isn't sent.
    const day = this.noticed() ? {} : { data: this.occurrence().data };
    const choice = await this.notify.choose(`${TEXTS}.elimina`, `${TEXTS}.testoPopup`, this.choices());
    if (!choice || choice === 'cancel') return;
    const deletion = this.services.eliminaAppuntamento(
      { deleteAll: Number(choice) as 0 | 1 | 2, ...day },
      id!,
    );
    if (await this.loading.succeeds(deletion)) this.close();
  }

  /** Texts of the popup's buttons by answer: a value of `deleteAll` to send, or `cancel`. */
  private choices(): Readonly<Record<string, string>> {
    const cancel = `${TEXTS}.annulla`;
    if (this.record().tipo === 'U') return { 0: `${TEXTS}.elimina`, cancel };
    const isFirst = !this.noticed() && toDay(firstDate(this.record())) === toDay(this.occurrence().data);
    return {
      ...(!isFirst && { 0: `${TEXTS}.eliminaRipetitivoOccorrenza` }),
      ...(this.noticed() && { 1: `${TEXTS}.eliminaRipetitivoOccorrenzeFuture` }),
      2: `${TEXTS}.eliminaRipetitivoTutteOccorrenze`,
      cancel,
    };
  }

  private close(): void {
    this.modal.closeModal();
    this.changed.emit();
  }

  private openOrder(): void {
    const record = this.record();
    const repeat = buildOggettoDaCalendario(record.operazioneAssociata!, {
      ...record,
      titolo: titleOf(record, this.translate),
      data: dayOf(this.occurrence(), record, this.noticed()),
    });
    this.modal.closeModal();
    this.leaving.emit();
    void this.navigation.navigateTo(this.screen()!, repeat && { repeat });
  }
}
