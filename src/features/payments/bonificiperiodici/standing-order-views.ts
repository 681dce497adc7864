import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { sharingRows } from '@/orders/order/order-rows';
import type { Disposizione, StandingOrder } from './standing-order';

const KEY = 'bonificiperiodici.riepilogo';
const row = detailRowFactory(KEY);

/** Row with the text of a code. An unknown code gets no row. */
function coded(label: string, code: string | null | undefined, texts: Readonly<Record<string, string>>) {
  const text = texts[code ?? ''];
  return row(label, text && `bonificiperiodici.${text}`, 'key');
}

/** Rows with amount, rhythm and duration of a standing order. */
export function scheduleRows(order: Disposizione | null | undefined): DetailRow[] {
  return [
    coded('tipoImporto', order?.tipoImporto, {
      F: 'tipiImporto.fisso',
      V: 'tipiImporto.variabile',
    }),
    row('importoBase', order?.importoBase, 'amount'),
    row('commissioniOrdinante', order?.commissioneOrdinante, 'amount'),
    row('dataPrimoPagamento', order?.dataPrimaRata, 'day'),
    coded('tipoPeriodicita', order?.tipoPeriodo, {
      F: 'tipiPeriodicita.fisso',
      V: 'tipiPeriodicita.variabile',
    }),
    row('periodicita', order?.descrizionePeriodo),
    coded('tipoData', order?.tipoData, {
      AC: 'tipiData.accreditoBeneficiario',
      AD: 'tipiData.addebitoOrdinante',
    }),
    order?.fineMese || order?.flagFineMese
      ? row('giornoDiEsecuzione', 'bonificiperiodici.tipiGiorno.fineMese', 'key')
      : row('giornoDiEsecuzione', order?.giornoSelezionato),
    coded('durataPagamento', order?.tipoDisposizione, {
      N: 'tipiDisposizione.numeroRate',
      R: 'tipiDisposizione.finoArevoca',
      S: 'tipiDisposizione.dataScadenza',
    }),
    row('dataTermineDisposizione', order?.dataFineDisposizione, 'day', {
      hidden: order?.tipoDisposizione !== 'S',
    }),
    row('numeroRateTotali', order?.numeroRateTotali),
  ];
}

/** The list of standing orders adds further actions, such as suspending. */
export const standingOrderView: DetailView<StandingOrder> = {
  unfiled: true,
  bar: () => ({ ripeti: true, oneClick: true }),
  rows: ({ beneficiario, destinatario, ordinante, disposizione, ...order }) => [
    { label: 'generic.tipologiaPagamento', value: 'bonificiperiodici.bonificoPeriodico', format: 'key' },
    row('contoDiAddebito', order.nomeConto ?? ordinante?.contoAddebito, 'account'),
    row('stato', disposizione?.descrizioneStato),
    row('nomeBeneficiarioOragioneSociale', beneficiario?.anagrafica),
    row('ibanBeneficiario', beneficiario?.codiceIban, 'iban'),
    row('bancaDestinataria', destinatario?.denominazioneBanca),
    row('filiale', destinatario?.denominazioneSportello),
    row('causale', order.descrizioneMotivazioneOrdine),
    ...scheduleRows(disposizione),
    row('dataPagamentoPrimaRata', disposizione?.dataPrimaRata, 'day'),
    ...sharingRows(order, KEY),
  ],
};
