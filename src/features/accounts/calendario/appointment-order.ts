import { ServerDate, toServerDate } from '@/core/formats/dates';
import type { Appuntamento } from './appuntamento';
import type { Order } from '@/orders/order/order';
import { nextExecution } from '@/orders/order/order-day';

/** What an order is filled in from. */
type Source = Pick<Appuntamento, 'titolo' | 'note' | 'importo'> & { readonly data: ServerDate };
type Prefill = (appointment: Source, day: string) => object;

/** In one line, as forms and banks have it. */
const causale = ({ titolo, note }: Source) => `${titolo} ${note ?? ''}`.trim().replace(/\s+/g, ' ');

/** `dayField` is what the form calls its day. */
const payment =
  (dayField: string): Prefill =>
  (from, day) => ({ [dayField]: day, importo: from.importo, causale: causale(from) });
const amount: Prefill = ({ importo }) => ({ importo });
/** The form takes over the day of drafts alone, so this looks like one. */
const taxes: Prefill = (_, dataOperazione) => ({ dataOperazione, bozza: { dataUltimaModifica: '' } });

/** By function code, in the fields that each form reads. */
const PREFILLS: Readonly<Record<string, Prefill>> = {
  BONIFICOSEPA: payment('dataEsecuzione'),
  CARTACONTODISPOCATEGORIE: payment('dataEsecuzione'),
  BOLLETTINOPOSTALESSB: payment('dataPagamento'),
  BOLLETTINOBANCARIOSP: ({ importo }, dataScadenza) => ({ dataScadenza, importo }),
  PAGMAVSP: amount,
  PAGRAVSP: amount,
  F24SP: taxes,
  F24SPINFO: taxes,
};

/** The calendar has codes of its own for these. */
const OWN_CODES: Readonly<Record<string, string>> = {
  F24SP: 'F24SEMPLIFICATO',
  F24SPINFO: 'F24SEMPLIFICATO',
};

/** The code by which the other screens know the order. */
export const functionCode = (code: string): string => OWN_CODES[code] ?? code;

/** The order of a function code as its appointment fills it in; nothing when it says nothing of it. */
export function buildOggettoDaCalendario(code: string, appointment: Source): Order | undefined {
  return PREFILLS[code]?.(appointment, toServerDate(nextExecution(appointment.data)));
}
