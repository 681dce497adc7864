import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { LoadingService } from '@/core/async/loading-service';
import type { Appuntamento } from './appuntamento';
import { CalendarioServices } from './calendario-services';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { WaitingFields } from '@/kit/elements/waiting/waiting-fields';
import { CalendarOptions, CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import { formCheck } from '@/kit/fields/field/form-check';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreLabel } from '@/kit/fields/label/core-label';
import { CoreSegment, Segment } from '@/kit/fields/segment/core-segment';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { CoreTextarea } from '@/kit/fields/textarea/core-textarea';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';
import { appointmentForm, toAppointment } from './appointment-form';
import { named, operationName, titleOf } from './appointment-texts';

const ANY_DAY: CalendarOptions = { startDate: null, disablePastDays: false, disableWeekend: false };

/** Form for a new appointment, or for the one passed to the modal. Closes with true once it is saved. */
@Component({
  selector: 'nuovo-appuntamento',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    CoreCalendar,
    CoreInput,
    CoreLabel,
    CoreSegment,
    CoreSelect,
    CoreTextarea,
    IonButton,
    IonContent,
    ReactiveFormsModule,
    LoadState,
    ScreenHeader,
    StepFooter,
    TranslatePipe,
    WaitingFields,
  ],
  templateUrl: 'templates/nuovo-appuntamento.html',
})
export class NuovoAppuntamento {
  private readonly isRight = formCheck();
  private readonly loading = inject(LoadingService);
  private readonly services = inject(CalendarioServices);
  private readonly translate = inject(TranslateService);
  protected readonly modal = inject<ModalRef<boolean, Appuntamento | undefined>>(ModalRef);

  protected readonly known = this.modal.parameters;
  protected readonly parameters = new Loadable(() => this.services.getParametri());
  protected readonly form = appointmentForm(
    this.known && { ...this.known, titolo: titleOf(this.known, this.translate) },
    () => !!this.parameters.value(),
  );
  protected readonly value = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });
  protected readonly types: readonly Segment<Appuntamento['tipo']>[] = [
    { id: 'U', label: 'calendario.nuovo.form.tipoAppuntamento.unico' },
    { id: 'P', label: 'calendario.nuovo.form.tipoAppuntamento.periodico' },
  ];

  protected readonly choices = computed(() => {
    const { periodicita = {}, intervallo = {}, operazioneAssociata = [] } = this.parameters.value() ?? {};
    const own = this.known?.operazioneAssociata;
    const labels = (kind: 'periodicita' | 'intervallo', texts: Readonly<Record<string, string>>) =>
      Object.fromEntries(
        Object.entries(texts).map(([id, label]) => [id, named(kind, id, this.translate, label)]),
      );
    return {
      periods: labels('periodicita', periodicita),
      ends: labels('intervallo', intervallo),
      operations: Object.fromEntries(
        [...new Set([...operazioneAssociata, ...(own ? [own] : [])])].map((code) => [
          code,
          operationName(code, this.translate),
        ]),
      ),
    };
  });

  private readonly endsOnDay = computed(() => this.value().tipo === 'P' && this.value().intervallo === 'D');
  /** A series can't end before it begins. */
  protected readonly firstDays = computed(() => ({
    ...ANY_DAY,
    endDate: this.endsOnDay() ? this.value().ultima : null,
  }));
  protected readonly lastDays = computed(() => ({ ...ANY_DAY, startDate: this.value().data }));

  constructor() {
    void this.parameters.load();
    effect(() => {
      if (this.parameters.value()) this.form.controls.tipo.updateValueAndValidity();
    });
  }

  protected async save(): Promise<void> {
    const { form, known, services } = this;
    if (!this.isRight(form)) return;
    const value = form.getRawValue();
    // The title may be a text key: keep the key unless the customer edits the title.
    const titolo = known && form.controls.titolo.pristine ? known.titolo : value.titolo;
    const appointment = toAppointment({ ...value, titolo }, known);
    const saving = known
      ? services.aggiornaAppuntamento(known.id!, appointment)
      : services.salvaEvento(appointment);
    if (await this.loading.succeeds(saving)) this.modal.closeModal(true);
  }
}
