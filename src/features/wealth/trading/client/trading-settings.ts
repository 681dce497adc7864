import { Signal, computed, signal } from '@angular/core';
import { postloginSettings } from '@/core/session/bank-parameters';
import { number } from '@/core/session/parameters';
import { parametersReady } from '@/core/session/parameters-ready';

const DECIMALS = 'TRADING.NUMEROMASSIMODECIMALI';

interface TradingSettings {
  /** Number of decimals that the bank sets for share prices; 0 if it sets none. */
  readonly numeroDecimali: number;
  /** Maximum number of decimals for prices in a list. */
  readonly massimoDecimali: number;
}

/** Decimals of security prices. Call it while the component is created. */
export function tradingSettings(): Signal<TradingSettings> {
  const settings = postloginSettings({ numeroDecimali: number(DECIMALS, 0) });
  const areRead = signal(false);
  // Until the bank's parameters are loaded, allow more decimals, so that no price is rounded too much.
  void parametersReady()().then(
    () => areRead.set(true),
    () => undefined,
  );
  return computed(() => {
    const { numeroDecimali } = settings();
    return { numeroDecimali, massimoDecimali: numeroDecimali || (areRead() ? 2 : 4) };
  });
}

/** For `postloginSettings`: the price of a new order has up to four decimals, unless the bank sets another number. */
export const ORDER_SETTINGS = {
  numeroDecimali: number(DECIMALS, 4),
};
