import { number } from '../../kastrel-core/session/parameters';

/** How the bank wants securities shown, for `postloginSettings`. */
export const TRADING_SETTINGS = {
  /** At most so many decimals has the price of a share. */
  numeroDecimali: number('TRADING.NUMEROMASSIMODECIMALI', 2),
};

/** For `postloginSettings`, too: no price is refused because the bank has not said it. */
export const ORDER_SETTINGS = {
  numeroDecimali: number('TRADING.NUMEROMASSIMODECIMALI', 4),
};
