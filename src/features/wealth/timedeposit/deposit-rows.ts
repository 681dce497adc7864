import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { Deposit, hasCoupons, rate, stateKey, withoutSign } from './deposit';

/** Rows of a deposit's details, in the order in which they are shown. */
export function depositRows(texts: string, deposit: Deposit) {
  const row = detailRowFactory(`${texts}.dettaglioVincolo`);
  const code = (kind: string, value?: string | null) => value && `${texts}.${kind}.${value}`;
  const { statoOperazione } = deposit;
  return {
    stato: row('statoOperazioni', statoOperazione && stateKey(texts, statoOperazione), 'key'),
    numero: row('numeroOperazione', deposit.numeroOperazione),
    importo: row('importoOperazione', withoutSign(deposit.importo), 'amount'),
    decorrenza: row('dataDecorrenza', deposit.dataDecorrenza, 'day'),
    scadenza: row('dataScadenza', deposit.dataScadenza, 'day'),
    listino: row('prodottoListino', deposit.listino),
    tasso: row('tassoOperazione', rate(deposit.tassoOperazione), 'percent', { dash: true }),
    interessi: row('interessiNetti', withoutSign(deposit.interessi), 'amount'),
    // If there are coupons, the coupon plan shows how interest is paid.
    tipoInteressi: row('tipoErogazioneInteressi', code('tipoInteressi', deposit.tipoInteressi), 'key', {
      hidden: hasCoupons(deposit),
    }),
    commissione: row('importoCommissioni', withoutSign(deposit.commissione), 'amount'),
    tipoCommissioni: row('tipoCommissione', code('tipoCommissione', deposit.tipoCommissioni), 'key'),
    tassoPenale: row('tassoPenale', rate(deposit.tassoPenale), 'percent', { dash: true }),
    tipoPenale: row('tipoPenale', code('tipoPenale', deposit.tipoPenale), 'key'),
  };
}
