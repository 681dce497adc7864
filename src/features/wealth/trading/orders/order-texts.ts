import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { tradnumber } from '@/core/formats/tradnumber';
import { toBooleanSafe, translate } from '@/core/utility/utility';
import type { ListEntry } from '@/kit/list/list-entry';
import { tradingSettings } from '../client/trading-settings';
import type { Figure } from '../markets/quote';
import { Order, toneOf } from './order';

/** Formats codes, prices and states of orders. Call it while the component is created. */
export function orderTexts() {
  const service = inject(TranslateService);
  const settings = tradingSettings();
  /** Text of a code, or the code itself if it has no text. */
  const ofCode = (texts: string, code: string | null | undefined) => {
    service.currentLang();
    return code ? translate(service, `trading.${texts}.${code}`, code) : '';
  };
  const figure = (value: Figure, currency: Order['divisa']) =>
    tradnumber(value, service.currentLang(), currency, settings().numeroDecimali);
  return {
    ofCode,
    figure,
    /** Unlike prices, amounts of money don't use the number of decimals set by the bank. */
    money: (value: Figure, currency: Order['divisa']) => tradnumber(value, service.currentLang(), currency),
    state: (stato: string): ListEntry['state'] => ({
      text: ofCode('statoOrdini', stato),
      tone: toneOf(stato),
    }),
    /** Limit price, or the text for an order without a limit. */
    price: ({
      prezzoLimitato,
      prezzoLimite,
      divisa,
    }: Pick<Order, 'prezzoLimitato' | 'prezzoLimite' | 'divisa'>) =>
      toBooleanSafe(prezzoLimitato) ? figure(prezzoLimite, divisa) : ofCode('tipoOrdine', 'alMeglio'),
  };
}
