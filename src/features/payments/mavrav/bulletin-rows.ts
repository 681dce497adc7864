import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Conto } from '@/orders/order/order-kind';
import { sharingRows } from '@/orders/order/order-rows';
import { Bulletin } from './bulletin';

export const dueDate = ({ dataScadenza, datiPagamento }: Bulletin) =>
  dataScadenza ?? datiPagamento?.dataScadenza;

/** Rows of the summary and of the outcome. `date` selects the label of the date; undefined if the form has none. */
export function bulletinRows(
  order: Bulletin,
  account: Conto | null,
  texts: string,
  date: string | undefined,
): DetailRow[][] {
  const { datiPagamento: dati, divisa: currency } = order;
  const key = `${texts}.riepilogo`;
  return [
    [
      { label: `${key}.numeroBollettino`, value: order.numeroBollettino },
      { label: `${key}.${date}`, value: dueDate(order), format: 'day', hidden: !date },
      { label: `${key}.contoDiAddebito`, value: account?.label, format: 'account' },
      { label: `${key}.commissioni`, value: dati?.commissioni, format: 'amount', currency },
      { label: `${key}.importoTotale`, value: dati?.importoQuietanza, format: 'amount', currency },
    ],
    [
      ...sharingRows(order, key),
      { label: 'generic.tipologiaPagamento', value: `${texts}.title`, format: 'key' },
      { label: `${key}.ordinante`, value: account?.intestazione },
      { label: `${key}.dataContabile`, value: dati?.dataContabile, format: 'day' },
    ],
  ];
}
