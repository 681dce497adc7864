import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { CBill } from './cbill';

const row = detailRowFactory('cbill');

export const billView: DetailView<CBill> = {
  rows: (order) => [
    row('codiceBiller.label', order.codiceBiller),
    row('intestazioneBiller.label', order.intestazioneBiller),
    row('riepilogo.datiBolletta', order.numeroBolletta),
    row('riepilogo.riferimento', order.riferimentoBolleta ?? order.riferimentoBolletta),
    row('riepilogo.scadenzaFattura', order.dataScadenza, 'day'),
    row('riepilogo.infoAggiuntive', order.informazioniAggiuntive),
    row('importoFattura.label', order.importo, 'amount'),
    row('riepilogo.totaleFattura', order.importoTotale, 'amount'),
    row('riepilogo.commissioniBiller', order.commissioniBiller, 'amount'),
    row('riepilogo.commissioniBanca', order.commissioniBanca, 'amount'),
  ],
};
