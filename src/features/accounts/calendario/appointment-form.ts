import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Day, toDay, toServerDate } from '@/core/formats/dates';
import type { Appuntamento, Ricorrenza } from './appuntamento';

const required = <T>(value: T | null | undefined) => new FormControl(value ?? null, Validators.required);

/** First day of a series, or the day of a single appointment. */
export function firstDate({ dettagliAppuntamentoPeriodico: series, data }: Appuntamento): string | null {
  return series?.dataPrimaOccorrenza ?? data;
}

/**
 * The form for an appointment, prefilled from `known` when the customer edits one. While `hasChoices` returns false,
 * the options for recurrence are still loading and their fields are disabled.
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

  /** Disables the fields that don't apply. The recurrence of an existing series can't be edited. */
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

/** The appointment to save. Fields of `known` that aren't in the form keep their values. */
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

/** A moved series drops its weekday or day of the month: the server derives them from the first occurrence. */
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
