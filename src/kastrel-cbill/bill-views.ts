/*
 * Turns a sent bill into the labelled rows of its detail view. `rows` hands the fields one by one
 * to `row`, made once for 'cbill', with a label key and, for the due date and the amounts, the
 * name of a format. The array's order is the order of the rows.
 */
import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

/**
 * Any field may be missing or null; `rows` passes such a value on as it is and sets no default.
 */
interface SentBill {
  readonly codiceBiller?: string | null;
  readonly intestazioneBiller?: string | null;
  readonly numeroBolletta?: string | null;
  /**
   * This spelling wins unless it is null or undefined: an empty text here still hides the other
   * one.
   */
  readonly riferimentoBolleta?: string | null;
  readonly riferimentoBolletta?: string | null;
  readonly dataScadenza?: string | null;
  readonly informazioniAggiuntive?: string | null;
  readonly importo?: number | null;
  readonly importoTotale?: number | null;
  readonly commissioniBiller?: number | null;
  readonly commissioniBanca?: number | null;
}

const row = rowsBelow('cbill');

export const billView: DetailView<SentBill> = {
  rows: (order) => [
    row('codiceBiller.label', order.codiceBiller),
    row('intestazioneBiller.label', order.intestazioneBiller),
    row('riepilogo.datiBolletta', order.numeroBolletta),
    // The server writes it either way.
    row('riepilogo.riferimento', order.riferimentoBolleta ?? order.riferimentoBolletta),
    row('riepilogo.scadenzaFattura', order.dataScadenza, 'day'),
    row('riepilogo.infoAggiuntive', order.informazioniAggiuntive),
    row('importoFattura.label', order.importo, 'amount'),
    row('riepilogo.totaleFattura', order.importoTotale, 'amount'),
    row('riepilogo.commissioniBiller', order.commissioniBiller, 'amount'),
    row('riepilogo.commissioniBanca', order.commissioniBanca, 'amount'),
  ],
};
