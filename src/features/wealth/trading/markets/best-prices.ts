/** Text keys of the best prices. The keys made from the fields' names are labels of volumes. */
export const BEST_PRICES = {
  miglioreDenaro: 'trading.denaro',
  miglioreLettera: 'trading.lettera',
} as const;
