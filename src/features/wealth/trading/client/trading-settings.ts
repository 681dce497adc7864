import { number } from '@/core/session/parameters';

/** How the bank wants securities shown, for `postloginSettings`. */
export const TRADING_SETTINGS = {
  /** The most decimals that the price of a share shows. */
  numeroDecimali: number('TRADING.NUMEROMASSIMODECIMALI', 2),
};

/** The same for a new order: its price may have four decimals unless the bank says otherwise. */
export const ORDER_SETTINGS = {
  numeroDecimali: number('TRADING.NUMEROMASSIMODECIMALI', 4),
};
