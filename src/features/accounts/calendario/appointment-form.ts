import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Day, toDay, toServerDate } from '@/core/formats/dates';
import type { Appuntamento, Ricorrenza } from './appuntamento';

const required = <T>(value: T | null | undefined) => new FormControl(value ?? null, Validators.required);

/** The first day of a series, or the only one. */
export function firstDate({ dettagliAppuntamentoPeriodico: series, data }: Appuntamento): string | null {
  return series?.dataPrimaOccorrenza ?? data;
}

/**
 * What can be said of an appointment, filled in with one that is known. Until there are `choices`, nothing can be chosen of
 * how it comes again.
 */
export function appointmentForm(known?: Appuntamento, hasChoices: () => boolean = () => true) {
  const series = known?.dettagliAppuntamentoPeriodico;
  const form = new FormGroup({
    titolo: required(known?.titolo),
    tipo: new FormControl(known?.tipo ?? 'U', { nonNullable: true }),
    data: required(known && toDay(firstDate(known))),
    periodicita: required(series?.periodicita),
    intervallo: required(series?.intervalloRicorrenza),
    ultima: required(toDay(series?.dataUltimaOccorrenza)),
    ricorrenze: required(series?.numeroRicorrenze?.toString()),
    operazione: new FormControl(known?.operazioneAssociata ?? null),
    importo: new FormControl(known?.importo ?? null),
    note: new FormControl(known?.note ?? null),
  });
  const { tipo, intervallo, periodicita, ultima, ricorrenze } = form.controls;

  /** What does not count is switched off; how a series comes again stays as it began. */
  const follow = () => {
    const isNewSeries = !known && tipo.value === 'P';
    const isAsked = (end: string) => isNewSeries && intervallo.value === end;
    const switches: [FormControl, boolean][] = [
      [periodicita, isNewSeries && hasChoices()],
      [intervallo, isNewSeries && hasChoices()],
      [ultima, isAsked('D')],
      [ricorrenze, isAsked('N')],
    ];
    switches.forEach(([control, isOn]) => control[isOn ? 'enable' : 'disable']({ emitEvent: false }));
  };
  follow();
  form.addValidators(() => (!known && tipo.value === 'P' && !hasChoices() ? { waiting: true } : null));
  tipo.valueChanges.subscribe(follow);
  intervallo.valueChanges.subscribe(follow);
  return form;
}

type AppointmentValue = ReturnType<ReturnType<typeof appointmentForm>['getRawValue']>;

/** The appointment as the form says; of one that is known all stays that the form does not ask for. */
export function toAppointment(value: AppointmentValue, known?: Appuntamento): Appuntamento {
  const day = value.data as Day;
  const isMoved = !known || toDay(firstDate(known)) !== day;
  const data = toServerDate(day);
  return {
    id: null,
    creatoDa: 'U',
    ...known,
    titolo: value.titolo!,
    tipo: value.tipo,
    operazioneAssociata: value.operazione,
    importo: value.importo ?? undefined,
    note: value.note || null,
    data: isMoved ? data : known.data,
    dettagliAppuntamentoPeriodico: known
      ? moved(known.dettagliAppuntamentoPeriodico, isMoved ? data : undefined)
      : recurrence(value, data),
  };
}

/** Which day of the week or month it is, the server knows from the first one. */
function moved(series: Appuntamento['dettagliAppuntamentoPeriodico'], first?: string) {
  return first && series?.periodicita
    ? { ...series, dataPrimaOccorrenza: first, giornoInizioMese: undefined, giornoInizioSettimana: undefined }
    : series;
}

function recurrence(value: AppointmentValue, dataPrimaOccorrenza: string): Partial<Ricorrenza> {
  if (value.tipo === 'U') return {};
  const isCounted = value.intervallo === 'N';
  return {
    periodicita: value.periodicita!,
    dataPrimaOccorrenza,
    intervalloRicorrenza: isCounted ? 'N' : 'D',
    ...(isCounted
      ? { numeroRicorrenze: Number(value.ricorrenze) }
      : { dataUltimaOccorrenza: toServerDate(value.ultima!) }),
  };
}
