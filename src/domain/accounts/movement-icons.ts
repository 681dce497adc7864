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

/** Icon for banks without categories. `kind` is the server's group code without its sign. */
export function kindIcon(kind: string | undefined): string {
  return ICONS.find(([, kinds]) => kinds.includes(kind ?? ''))?.[0] ?? walletOutline;
}
