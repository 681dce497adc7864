interface Appointment {
  readonly titolo?: string;
  readonly data?: string;
}

/** Appointments with the field names of a calendar view, the latest first. */
export const CalendarEventsTransform = (list: readonly Appointment[]) =>
  list
    .map((one) => ({ ...one, title: one.titolo, start: one.data }))
    .sort((one, other) => (other.data ?? '').localeCompare(one.data ?? ''));

interface Widget {
  readonly box?: number | null;
}

/** The widgets that have a place on the home page. */
export const activeWidgets = (list: readonly (Widget | null)[]) =>
  list.filter((widget) => widget?.box != null && widget.box >= 0);

const UNKNOWN = 'Non disponibile';
/** Shown instead of a balance that the server doesn't send. */
const NO_BALANCE = {
  divisa: 'EUR',
  saldoContabile: UNKNOWN,
  saldoDisponibile: UNKNOWN,
  operazioniNonContabilizzate: UNKNOWN,
  fido: 0,
};

interface Listed {
  readonly rapporto: object;
  readonly saldo?: unknown;
}

/** The parameters with a list of accounts, each with its balance. */
export function withAccounts(answer: { readonly rapporti?: readonly Listed[] } | null): object {
  if (!Array.isArray(answer?.rapporti)) return {};
  const accounts = answer.rapporti.map(({ rapporto, saldo }: Listed) => ({
    ...rapporto,
    balance: typeof saldo === 'object' && saldo ? saldo : NO_BALANCE,
  }));
  return { ...answer, accounts };
}
