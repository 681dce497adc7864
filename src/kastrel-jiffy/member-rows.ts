/*
 * Builds the label and value rows that describe a holder and the linked accounts. Mobile number
 * and email go through their masks before they enter a row. Without a main account its row
 * remains, with an undefined value, and the linked accounts follow in the order given.
 */
import type { DatiPersonali } from '../kastrel-core/session/types';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';
import type { DetailRow } from '../kastrel-kit/elements/rows/detail-rows';
import type { Conto } from '../kastrel-orders/order/order-kind';
import { mascheraCelullare, mascheraEmail } from './jiffy';

const row = rowsBelow('jiffy');

export const holderRows = ({ descrizione, cellulare, email }: DatiPersonali): readonly DetailRow[] => [
  row('riepilogo.nomeIntestatario', descrizione),
  row('riepilogo.cellulare', mascheraCelullare(cellulare)),
  row('riepilogo.email', mascheraEmail(email)),
];

/** The account that pays, and all that are linked. */
export const accountRows = (main: Conto | null, linked: readonly Conto[]): readonly DetailRow[] => [
  { label: 'jiffy.rapporti.default', value: main?.label, format: 'account' },
  ...linked.map(({ label }) => row('datiRapporto.rapporto', label, 'account')),
];
