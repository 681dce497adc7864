import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Conto } from '@/orders/order/order-kind';
import { sharingRows } from '@/orders/order/order-rows';
import { PostalBulletin } from './postal-bulletin';

const KEY = 'bollettinipostali';

/** Rows of the summary, and of the outcome, where `sentAt` is set. */
export function postalRows(order: PostalBulletin, account: Conto | null, sentAt?: Date): DetailRow[][] {
  const { datiEsecuzioneBollettino: dati } = order;
  const field = (name: string, value: DetailRow['value']): DetailRow => ({
    label: `${KEY}.${name}.label`,
    value,
  });
  const cost = (name: string, value?: number | null): DetailRow => ({
    label: `${KEY}.riepilogo.${name}`,
    value,
    format: 'amount',
  });
  return [
    [
      field('ccAccredito', order.idUtenza),
      field('intestatoA', order.intestatario),
      { label: `${KEY}.riepilogo.dataEsecuzione`, value: order.dataPagamento, format: 'day' },
      { label: `${KEY}.riepilogo.contoDiAddebito`, value: account?.label, format: 'account' },
      field('causale', order.causale),
      cost('commissioniBancoPosta', dati?.commissioniAzienda),
      cost('costiAggiuntiviBancoPosta', dati?.costiAggiuntiviBancaposta),
      cost('commissioniBanca', dati?.commissioneSuOperazione),
      cost('importoTotale', dati?.importoTotale),
    ],
    [
      {
        label: `${KEY}.riepilogo.bollettinoInseritoIl`,
        value: sentAt?.toISOString(),
        format: 'dateTime',
      },
      ...sharingRows(order, `${KEY}.riepilogo`),
      {
        label: 'generic.tipologiaPagamento',
        value: `${KEY}.${order.tipologia === 'PREMARCATO' ? 'premarcato' : 'bianco'}.title`,
        format: 'key',
      },
      { label: `${KEY}.codiceBollettino.numeroBollettino`, value: order.numeroBollettino },
      {
        label: `${KEY}.codiceBollettino.tipoDocumento`,
        value: order.numeroBollettino && order.tipoDocumento,
      },
      field('eseguitoDa', order.esecutore),
      field('indirizzo', order.indirizzo),
      field('cap', order.cap),
      field('citta', order.citta),
      field('provincia', order.provincia),
    ],
  ];
}
