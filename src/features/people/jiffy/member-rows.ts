import type { DatiPersonali } from '@/core/session/types';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { PayingAccount, mascheraCelullare, mascheraEmail } from './jiffy';

const row = detailRowFactory('jiffy');

export const holderRows = ({ descrizione, cellulare, email }: DatiPersonali): readonly DetailRow[] => [
  row('riepilogo.nomeIntestatario', descrizione),
  row('riepilogo.cellulare', mascheraCelullare(cellulare)),
  row('riepilogo.email', mascheraEmail(email)),
];

/** Rows for the account that the circuit debits, and for all linked ones. */
export const accountRows = (
  main: PayingAccount | null,
  linked: readonly PayingAccount[],
): readonly DetailRow[] => [
  { label: 'jiffy.rapporti.default', value: main?.label, format: 'account' },
  ...linked.map(({ label }) => row('datiRapporto.rapporto', label, 'account')),
];
