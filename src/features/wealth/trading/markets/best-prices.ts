/** Text keys of the best prices: those below the names of the fields speak of volumes. */
export const BEST_PRICES = {
  miglioreDenaro: 'trading.denaro',
  miglioreLettera: 'trading.lettera',
} as const;
