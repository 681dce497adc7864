import { DetailRow, RowFormat } from '@/kit/elements/rows/detail-rows';
import { Conto } from '@/orders/order/order-kind';
import { sharingRows } from '@/orders/order/order-rows';
import { Bollo } from './bollo';

const KEY = 'bolloaci.riepilogo';

const row = (name: string, value: DetailRow['value'], format?: RowFormat): DetailRow => ({
  label: `${KEY}.${name}`,
  value,
  format,
});

/** Rows of the summary, and of the outcome, where `sentAt` is set. */
export function bolloRows(order: Bollo, account: Conto | null, sentAt?: Date): DetailRow[][] {
  const { utenza } = order;
  return [
    [
      row('targaVeicoloTelaio', order.identificativoMezzo),
      row('dataScadenzaBolloAci', utenza?.scadenza, 'day'),
      row('contoDiAddebito', account?.label, 'account'),
      row('importo', order.importo, 'amount'),
      row('interessi', order.importoInteressi, 'amount'),
      row('sanzioni', order.importoSanzioni, 'amount'),
      row('costoEsazione', order.commissioniOperazione, 'amount'),
      row('commissioniServizio', order.commissioneServizio, 'amount'),
      row('importoTotale', order.totaleAddebito, 'amount'),
    ],
    [
      row('bolloAciPagatoIl', sentAt?.toISOString(), 'dateTime'),
      row('numeroVersamento', order.codiceVersamento),
      row('dataVersamento', order.dataInserimento, 'day'),
      row('tipoMezzo', utenza?.categoria),
      row('dataImmatricolazione', utenza?.immatricolazione, 'day'),
      row('mesiValiditaBolloAci', utenza?.mesiValidita),
      row('destinazioneUsoMezzo', utenza?.destinazioneUso),
      row('potenzaInKw', utenza?.potenza),
      row('classeEuro', utenza?.classeEuro),
      row('alimentazione', utenza?.alimentazione),
      row('codiceFiscaleIntestatario', utenza?.codiceFiscale),
      row('provinciaMezzo', utenza?.provincia),
      row('regioneMezzo', utenza?.regione),
      ...sharingRows(order, KEY),
      row('tipologiaPagamento', 'bolloaci.bolloAci', 'key'),
    ],
  ];
}
