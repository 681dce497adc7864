import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { Language } from '@/core/formats/number-format';
import { formatDate } from '@/core/formats/dates';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { sharingRows } from '@/orders/order/order-rows';
import { Rata, StandingOrder } from './standing-order';
import { reasonOf } from './standing-order-form';
import { scheduleRows } from './standing-order-views';

const KEY = 'bonificiperiodici.riepilogo';
const row = detailRowFactory(KEY);

/** Rows of the summary, and of the outcome, where `sentAt` is set. */
export function summaryRows(
  order: StandingOrder,
  sentAt: Date | undefined,
  account: string | undefined,
  language: Language,
): DetailRow[][] {
  const { beneficiario, destinatario, disposizione } = order;
  return [
    [
      row('ibanBeneficiario', beneficiario?.codiceIban, 'iban'),
      row('contoDiAddebito', account, 'account'),
      row('causale', reasonOf(order)),
    ],
    scheduleRows(disposizione),
    [
      { label: 'bonificiperiodici.gestioneRate.label', heading: true },
      ...(disposizione?.tabellaRate ?? []).map((month) => instalmentRow(month, language)),
    ],
    [
      row('bonificoInseritoIl', sentAt?.toISOString(), 'dateTime'),
      row('stato', disposizione?.descrizioneStato),
      ...sharingRows(order, KEY),
      { label: 'generic.tipologiaPagamento', value: 'bonificiperiodici.bonificoPeriodico', format: 'key' },
      row('bancaDestinataria', destinatario?.denominazioneBanca),
      row('filiale', destinatario?.denominazioneSportello),
      row('bic', destinatario?.codiceBic),
      row('codiceDisposizione', disposizione?.codiceDisposizione),
    ],
  ];
}

/** Row with a day such as "28 febbraio" and the amount paid then. */
function instalmentRow({ giorno, mese, importo }: Rata, language: Language): DetailRow {
  const digits = (number: number | null | undefined) => `${number}`.padStart(2, '0');
  const day = `2001-${digits(mese)}-${digits(giorno)}`;
  return { label: formatDate(day, language, 'dd MMMM'), value: importo, format: 'amount' };
}
