import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { tradnumber } from '@/core/formats/tradnumber';
import { toBooleanSafe, translate } from '@/core/utility/utility';
import type { ListEntry } from '@/kit/list/list-entry';
import { tradingSettings } from '../client/trading-settings';
import type { Figure } from '../markets/quote';
import { Order, toneOf } from './order';

/** How orders are put into words. Made while the component is created. */
export function orderTexts() {
  const service = inject(TranslateService);
  const settings = tradingSettings();
  /** The bank may have codes of its own, which then stand for themselves. */
  const ofCode = (texts: string, code: string | null | undefined) => {
    service.currentLang();
    return code ? translate(service, `trading.${texts}.${code}`, code) : '';
  };
  const figure = (value: Figure, currency: Order['divisa']) =>
    tradnumber(value, service.currentLang(), currency, settings().numeroDecimali);
  return {
    ofCode,
    figure,
    /** Money has no more decimals than its currency, unlike a price. */
    money: (value: Figure, currency: Order['divisa']) => tradnumber(value, service.currentLang(), currency),
    state: (stato: string): ListEntry['state'] => ({
      text: ofCode('statoOrdini', stato),
      tone: toneOf(stato),
    }),
    /** The limit, or that there is none. */
    price: ({
      prezzoLimitato,
      prezzoLimite,
      divisa,
    }: Pick<Order, 'prezzoLimitato' | 'prezzoLimite' | 'divisa'>) =>
      toBooleanSafe(prezzoLimitato) ? figure(prezzoLimite, divisa) : ofCode('tipoOrdine', 'alMeglio'),
  };
}
