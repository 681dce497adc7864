import {
  briefcaseOutline,
  cardOutline,
  cashOutline,
  phonePortraitOutline,
  receiptOutline,
  repeatOutline,
  swapHorizontalOutline,
  trendingUpOutline,
  walletOutline,
} from 'ionicons/icons';

const ICONS: readonly (readonly [icon: string, kinds: readonly string[]])[] = [
  [cardOutline, ['BCMT', 'CC', 'CP', 'PPL', 'INCAPOS']],
  [cashOutline, ['BCPR', 'ASSE']],
  [swapHorizontalOutline, ['BONI']],
  [repeatOutline, ['MAND', 'MFIN']],
  [briefcaseOutline, ['EMOLU']],
  [phonePortraitOutline, ['RICE']],
  [trendingUpOutline, ['TITO', 'CED', 'DV']],
  [receiptOutline, ['MAV', 'RAV', 'F24', 'BOPO', 'BOBA', 'BOAC', 'CBILL', 'PAGEFFETTI']],
];

/**
 * Icon of a movement if there are no categories. `kind` is the server's group code without the "A" or "D" at its end.
 */
export function kindIcon(kind: string | undefined): string {
  return ICONS.find(([, kinds]) => kinds.includes(kind ?? ''))?.[0] ?? walletOutline;
}
