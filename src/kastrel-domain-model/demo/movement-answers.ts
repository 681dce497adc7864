/*
 * Answers two kinds of request from the movements of a statement: the filtered list itself, or a
 * histogram of it. movementAnswer recognises the address and takes the filter from the query or
 * from the body; both ways lead through narrow, which needs the file of groups, so the caller
 * hands in the function that reads files. For a histogram, what narrow leaves is then split into
 * periods and totalled. No state is kept between calls. MockService asks here only when DraftLists
 * has no answer, and keeps its own body when undefined comes back.
 */
import { HttpRequest } from '@angular/common/http';
import type {
  ElencoMovimenti,
  GruppoMovimenti,
  Istogramma,
  IstogrammaQuery,
  Movimento,
  Raggruppamento,
} from '../../kastrel-core/accounts/movimenti';
import { Day, addDays } from '../../kastrel-core/formats/dates';
import { fromCents, toCents } from '../../kastrel-core/formats/money';

/** Gives another file. */
type Read = (stub: string) => Promise<unknown>;

/**
 * A field that is null or missing sets no limit. Amounts arrive as text, and narrow turns them
 * into numbers before it compares.
 */
interface Asked {
  readonly dataIniziale?: string | null;
  readonly dataFinale?: string | null;
  readonly gruppi?: string | null;
  readonly importoDa?: string | null;
  readonly importoA?: string | null;
  readonly keyword?: string | null;
}

async function narrow(movements: readonly Movimento[], asked: Asked, read: Read): Promise<Movimento[]> {
  const { dataIniziale, dataFinale, gruppi, importoDa, importoA, keyword } = asked;
  const groups = (await read('movimenti-gruppi')) as readonly GruppoMovimenti[];
  // A causale alone does not tell money in from money out, so the last letter of the group's code
  // is joined to it: causale 48 in a group whose code ends in A gives 48A, which fits only
  // movements with causale 48 and segno A.
  const kinds = groups
    .filter(({ codiceGruppo }) => gruppi?.split(',').includes(codiceGruppo))
    .flatMap(({ codiceGruppo, causali }) => causali.map((causale) => causale + codiceGruppo.slice(-1)));
  return movements.filter(({ dataContabile, descrizione, descrizioneAggiuntiva, totale, causale, segno }) => {
    const amount = Math.abs(Number(totale));
    // Dates are compared as text, which works because year, month and day stand in that order; ''
    // sorts before every date and '9' after those of the years 1000 to 8999. Both ends of each
    // range are included, and amounts are compared without their sign.
    return (
      dataContabile >= (dataIniziale ?? '') &&
      dataContabile <= (dataFinale ?? '9') &&
      (!gruppi || kinds.includes(`${causale}${segno}`)) &&
      amount >= Number(importoDa ?? 0) &&
      amount <= Number(importoA ?? Infinity) &&
      `${descrizione} ${descrizioneAggiuntiva}`.toLowerCase().includes(keyword?.toLowerCase() ?? '')
    );
  });
}

/**
 * Moves Sunday from 0 to the end of the week: it gives (0 + 6) % 7 = 6 days back, while Monday
 * gives (1 + 6) % 7 = 0. A date without a time is read as midnight UTC, so the local getDay could
 * name the day before.
 */
const monday = (day: Day) => addDays(day, -((new Date(day).getUTCDay() + 6) % 7));

const PERIODS: Readonly<Record<Raggruppamento, (day: Day) => string>> = {
  GIORNI: (day) => day,
  SETTIMANE: (day) => `${monday(day)} - ${addDays(monday(day), 6)}`,
  MESI: (day) => day.slice(0, 7),
};

function histogram(movements: readonly Movimento[], raggruppamento: Raggruppamento): Istogramma {
  const periodOf = ({ dataContabile }: Movimento) => PERIODS[raggruppamento](dataContabile as Day);
  // The Set keeps each period once, in the order in which the movements first reach it; reversed,
  // a list with the newest first gives the oldest period first. Periods without movements do not
  // appear.
  const dati = [...new Set(movements.map(periodOf))].reverse().map((period) => {
    const movimenti = movements.filter((movement) => periodOf(movement) === period);
    // Adds up in cents, so that decimal fractions do not build up rounding errors.
    const total = (sign: string) =>
      fromCents(
        movimenti.reduce((sum, { segno, totale }) => sum + (segno === sign ? toCents(totale) : 0), 0),
      );
    return [period, { entrate: total('A'), uscite: total('D'), movimenti }];
  });
  return { header: { raggruppamento }, dati: Object.fromEntries(dati) };
}

/**
 * The movements that the filter lets through, or their histogram. `statement` is what the account's file says.
 * Nothing when the request is about something else.
 */
export async function movementAnswer(
  { url, params, body }: HttpRequest<unknown>,
  statement: unknown,
  read: Read,
): Promise<unknown> {
  const movements = (statement as ElencoMovimenti | null)?.movimenti ?? [];
  if (/\/movimenti\/\d+$/.test(url)) {
    const asked: Asked = Object.fromEntries(params.keys().map((name) => [name, params.get(name)]));
    // Other fields of the statement stay as they are. A null statement spreads to nothing and
    // leaves an empty list.
    return { ...(statement as object), movimenti: await narrow(movements, asked, read) };
  }
  if (url.endsWith('/movimenti/istogramma')) {
    // The groups have another name in this body, so they are renamed for narrow; what remains goes
    // to it unchanged.
    const { raggruppamento, listaGruppiMovimenti: gruppi, ...period } = body as IstogrammaQuery;
    return histogram(await narrow(movements, { ...period, gruppi }, read), raggruppamento);
  }
  return undefined;
}
