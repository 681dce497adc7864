import { Day } from '@/core/formats/dates';
import type { Rata, StandingOrderParameters, Texts } from './standing-order';

/** How often an order pays, and whether its amount varies, as codes of the bank. */
export interface Rhythm {
  readonly tipoImporto: string | null;
  readonly tipoPeriodicita: string | null;
  readonly periodicita: string | null;
}

/** One month in the calendar of instalments. */
export interface Instalment {
  /** 0 for January. */
  readonly mese: number;
  readonly giorno: number;
  readonly importo: number | null;
  /** Whether the order pays in this month. */
  readonly selected: boolean;
  /** Locked, because the first payment is made in this month. */
  readonly disabled: boolean;
}

/** The bank never pays on 29 February. */
const LAST_DAYS = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31] as const;
export const END_OF_MONTH = 31;

export const lastDay = (mese: number): number => LAST_DAYS[mese] ?? END_OF_MONTH;
const monthOf = (day: Day) => Number(day.slice(5, 7)) - 1;
export const dayOfMonth = (day: Day) => Number(day.slice(8));

/** The first ("I") or last ("F") day of the month. */
export function atEdge(day: Day, edge: 'I' | 'F'): Day {
  return `${day.slice(0, 8)}${edge === 'I' ? '01' : lastDay(monthOf(day))}` as Day;
}

/** A variable amount can't have a fixed period. */
export function periodTypes({ tipoPeriodo }: Partial<StandingOrderParameters>, tipoImporto: string | null) {
  return without(tipoPeriodo, (type) => type === 'F' && tipoImporto === 'V');
}

/** If the customer chooses the months, the only period is monthly. */
export function periods({ periodo }: Partial<StandingOrderParameters>, tipoPeriodicita: string | null) {
  return without(periodo, (period) => period !== 'ME' && tipoPeriodicita === 'V');
}

/**
 * The wished rhythm, with defaults for the rest. A code that the bank doesn't offer becomes null, because a default
 * could pay more or less often than the customer expects.
 */
export function rhythm(parameters: StandingOrderParameters, wished: Partial<Rhythm> = {}): Rhythm {
  const isGone = (all?: Texts | null, code?: string | null) => !!code && !(code in (all ?? {}));
  const tipoImporto = isGone(parameters.tipoImporto, wished.tipoImporto)
    ? null
    : offered(parameters.tipoImporto, wished.tipoImporto);
  const tipoPeriodicita = isGone(parameters.tipoPeriodo, wished.tipoPeriodicita)
    ? null
    : offered(periodTypes(parameters, tipoImporto), wished.tipoPeriodicita);
  const periodicita = isGone(parameters.periodo, wished.periodicita)
    ? null
    : offered(periods(parameters, tipoPeriodicita), wished.periodicita, 'ME');
  return { tipoImporto, tipoPeriodicita, periodicita };
}

/**
 * Selects every month, on this day or the month's last one. The month of the first payment is locked, and keeps that
 * payment's day.
 */
export function fullCalendar(importo: number | null, giorno: number, first?: Day | null): Instalment[] {
  const all = LAST_DAYS.map((_, mese) => ({ mese, giorno, importo, selected: true, disabled: false }));
  return onDay(all, giorno, first);
}

export function onDay(calendar: readonly Instalment[], giorno: number, first?: Day | null): Instalment[] {
  const days = calendar.map((month) => ({ ...month, giorno: Math.min(giorno, lastDay(month.mese)) }));
  return startingOn(days, first);
}

/** Selects and locks the month of the first payment. */
export function startingOn(calendar: readonly Instalment[], first?: Day | null): Instalment[] {
  return calendar.map((month) =>
    first && month.mese === monthOf(first)
      ? { ...month, giorno: Math.min(dayOfMonth(first), lastDay(month.mese)), selected: true, disabled: true }
      : { ...month, disabled: false },
  );
}

/** Selects the months in which an order pays. The others keep day and amount of `usual`, in case they get selected. */
export function fromTable(table: readonly Rata[], usual: readonly Instalment[]): Instalment[] {
  return usual.map((month) => {
    const paid = table.find(({ mese }) => Number(mese) === month.mese + 1);
    return {
      ...month,
      giorno: paid?.giorno ?? month.giorno,
      importo: paid?.importo ?? month.importo,
      selected: !!paid,
      disabled: false,
    };
  });
}

export function toTable(calendar: readonly Instalment[]): Rata[] {
  return calendar
    .filter(({ selected }) => selected)
    .map(({ giorno, mese, importo }) => ({ giorno, mese: mese + 1, importo }));
}

function without(texts: Texts | null | undefined, isOut: (code: string) => boolean): Texts {
  return Object.fromEntries(Object.entries(texts ?? {}).filter(([code]) => !isOut(code)));
}

function offered(texts: Texts | null | undefined, ...wished: (string | null | undefined)[]): string | null {
  const codes = Object.keys(texts ?? {});
  return wished.find((code) => code && codes.includes(code)) ?? codes[0] ?? null;
}
