import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Conto } from '@/orders/order/order-kind';
import { sharingRows } from '@/orders/order/order-rows';
import { Ricarica } from './ricarica';

const KEY = 'ricaricacellulare.riepilogo';

/** Rows of the summary, and of the outcome, where `sentAt` is set. `operator` is the name to show. */
export function topUpRows(
  order: Ricarica,
  account: Conto | null,
  operator: string,
  sentAt?: Date,
): DetailRow[][] {
  const { taglioRicarica, totaleAddebito } = order;
  return [
    [
      { label: `${KEY}.numeroRicaricato`, value: order.numeroCellulare },
      { label: `${KEY}.operatore`, value: operator },
      { label: `${KEY}.contoDiAddebito`, value: account?.label, format: 'account' },
      { label: `${KEY}.importoRicarica`, value: taglioRicarica, format: 'amount' },
      {
        label: `${KEY}.totaleAddebito`,
        value: totaleAddebito,
        format: 'amount',
        hidden: totaleAddebito === taglioRicarica,
      },
    ],
    [
      { label: `${KEY}.ricaricaEffettuataIl`, value: sentAt?.toISOString(), format: 'dateTime' },
      ...sharingRows(order, KEY),
      { label: `${KEY}.tipologiaPagamento`, value: 'ricaricacellulare.ricaricaCellulare', format: 'key' },
    ],
  ];
}
