import { Signal, computed, signal } from '@angular/core';
import { postloginSettings } from '@/core/session/bank-parameters';
import { number } from '@/core/session/parameters';
import { parametersReady } from '@/core/session/parameters-ready';

const DECIMALS = 'TRADING.NUMEROMASSIMODECIMALI';

interface TradingSettings {
  /** How many decimals the bank wants the price of a share to show; 0 where it does not say. */
  readonly numeroDecimali: number;
  /** The most that a price shows in a list, where it may have fewer. */
  readonly massimoDecimali: number;
}

/** How the bank wants securities shown. Made while the component is created. */
export function tradingSettings(): Signal<TradingSettings> {
  const settings = postloginSettings({ numeroDecimali: number(DECIMALS, 0) });
  const areRead = signal(false);
  // Until they can be read, no price loses what may count.
  void parametersReady()().then(
    () => areRead.set(true),
    () => undefined,
  );
  return computed(() => {
    const { numeroDecimali } = settings();
    return { numeroDecimali, massimoDecimali: numeroDecimali || (areRead() ? 2 : 4) };
  });
}

/** For `postloginSettings`: the price of a new order may have four decimals unless the bank says otherwise. */
export const ORDER_SETTINGS = {
  numeroDecimali: number(DECIMALS, 4),
};
