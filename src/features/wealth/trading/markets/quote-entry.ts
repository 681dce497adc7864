import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Language } from '@/core/formats/number-format';
import { tradnumberwithoutcurrency } from '@/core/formats/tradnumber';
import { changeState } from '@/kit/list/change-state';
import type { ListEntry } from '@/kit/list/list-entry';
import { tradingSettings } from '../client/trading-settings';
import type { InstrumentKind } from './instrument-kind';
import type { Quote } from './quote';
import { ShareOrder } from './share-order';

/** Creates the list entries for quotes. Call it while the component is created. */
export function quoteEntry(kind: InstrumentKind): (quote: Quote) => ListEntry {
  const translate = inject(TranslateService);
  const order = inject(ShareOrder);
  const settings = tradingSettings();
  const price = (figure: Quote['fixing'], language: Language, decimals?: number) =>
    tradnumberwithoutcurrency(figure, language, decimals);

  const own: Readonly<Record<InstrumentKind, (quote: Quote, language: Language) => Partial<ListEntry>>> = {
    titoli: (quote, language) => ({
      kind: quote.codiceIsin,
      value: price(quote.ultimoPrezzo, language, settings().massimoDecimali),
      buttons: order.buttons(quote),
    }),
    indici: ({ ultimoPrezzo }, language) => ({ value: price(ultimoPrezzo, language) }),
    cambi: ({ chiusura, fixing }, language) => ({
      kind: fixing && `${translate.instant('trading.fixing')} ${price(fixing, language)}`,
      value: price(chiusura, language),
    }),
  };
  return (quote) => {
    const language = translate.currentLang();
    return { title: quote.desc, state: changeState(quote.varPerc, language), ...own[kind](quote, language) };
  };
}
