import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';
import { sharingRows } from '../kastrel-orders/order/order-rows';
import type { StandingOrder } from './standing-order';

const KEY = 'bonificiperiodici.riepilogo';
const row = rowsBelow(KEY);

/** The text of a code; the row of any other code is left out. */
function coded(label: string, code: string | null | undefined, texts: Readonly<Record<string, string>>) {
  const text = texts[code ?? ''];
  return row(label, text && `bonificiperiodici.${text}`, 'key');
}

/** What can be done with it the list of standing orders adds. */
export const standingOrderView: DetailView<StandingOrder> = {
  unfiled: true,
  bar: () => ({ ripeti: true, oneClick: true, revocaAbilitata: false }),
  rows: ({ beneficiario, destinatario, ordinante, disposizione, ...order }) => [
    { label: 'generic.tipologiaPagamento', value: 'bonificiperiodici.bonificoPeriodico', format: 'key' },
    row('contoDiAddebito', ordinante?.contoAddebito),
    row('stato', disposizione?.descrizioneStato),
    row('nomeBeneficiarioOragioneSociale', beneficiario?.anagrafica),
    row('ibanBeneficiario', beneficiario?.codiceIban, 'iban'),
    row('bancaDestinataria', destinatario?.denominazioneBanca),
    row('filiale', destinatario?.denominazioneSportello),
    row('causale', order.descrizioneMotivazioneOrdine),
    coded('tipoImporto', disposizione?.tipoImporto, {
      F: 'tipiImporto.fisso',
      V: 'tipiImporto.variabile',
    }),
    row('importoBase', disposizione?.importoBase, 'amount'),
    row('commissioniOrdinante', disposizione?.commissioneOrdinante, 'amount'),
    row('dataPrimoPagamento', disposizione?.dataPrimaRata, 'day'),
    coded('tipoPeriodicita', disposizione?.tipoPeriodo, {
      F: 'tipiPeriodicita.fisso',
      V: 'tipiPeriodicita.variabile',
    }),
    row('periodicita', disposizione?.descrizionePeriodo),
    coded('tipoData', disposizione?.tipoData, {
      AC: 'tipiData.accreditoBeneficiario',
      AD: 'tipiData.addebitoOrdinante',
    }),
    row('giornoDiEsecuzione', disposizione?.giornoSelezionato),
    coded('durataPagamento', disposizione?.tipoDisposizione, {
      N: 'tipiDisposizione.numeroRate',
      R: 'tipiDisposizione.finoArevoca',
      S: 'tipiDisposizione.dataScadenza',
    }),
    row('dataTermineDisposizione', disposizione?.dataFineDisposizione, 'day', {
      hidden: disposizione?.tipoDisposizione !== 'S',
    }),
    row('numeroRateTotali', disposizione?.numeroRateTotali),
    row('dataPagamentoPrimaRata', disposizione?.dataPrimaRata, 'day'),
    ...sharingRows(order, KEY),
  ],
};
