import { FormControl, Validators } from '@angular/forms';
import { CalendarOptions } from '../kastrel-kit/fields/calendar/core-calendar';
import { Day, ServerDate, addDays, toDay, today } from '../kastrel-core/formats/dates';
import { bool, text } from '../kastrel-core/session/parameters';

/** The fields that every transfer has besides its account. */
export function transferControls() {
  return {
    dataEsecuzione: new FormControl<Day | null>(today(), Validators.required),
    importo: new FormControl<number | null>(null, Validators.required),
    causale: new FormControl('', Validators.required),
  };
}

/** The parameters that every transfer reads. */
export const TRANSFER_PARAMETERS = {
  saldoVisible: bool('DEFAULT.BONIFICOSEPA_SALDO_DISPONIBILE'),
  /** From this day on no transfer is carried out. */
  dataSospensioneServizio: text('BONIFICO.DATA_SOSPENSIONE_SERVIZIO', ''),
};

export function executionDays(dataSospensioneServizio: string): CalendarOptions {
  const suspended = toDay(dataSospensioneServizio);
  return { startDate: null, endDate: suspended && addDays(suspended, -1) };
}

/** The day of an order that is made again: its own, unless it has passed. */
export function nextExecution(date: ServerDate): Day {
  const day = toDay(date);
  return day && day > today() ? day : today();
}
