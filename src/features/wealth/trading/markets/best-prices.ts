/** Text keys of the best prices, by field. */
export const BEST_PRICES = {
  miglioreDenaro: 'trading.denaro',
  miglioreLettera: 'trading.lettera',
} as const;
