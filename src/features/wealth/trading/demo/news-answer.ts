import type { HttpRequest } from '@angular/common/http';
import type { Visit } from '@/demo/demo-part';
import { toDay } from '@/core/formats/dates';
import { asRecord } from '../client/trading-client';
import type { Instrument } from '../markets/quote';
import type { NewsItem } from '../news/trading-news-service';
import { fromAmericanDay, pageOf } from './paging';

interface DemoNews extends NewsItem {
  readonly idNews: string;
  /** Name of the company that the news is about. */
  readonly company?: string;
}

/** A single news item, the news about an instrument, or the results of a search. */
export async function newsAnswer(
  { url, params }: HttpRequest<unknown>,
  { read }: Visit,
  instrument: Instrument | undefined,
): Promise<object> {
  const all = (await read('trading-news')) as readonly DemoNews[];
  const item = all.find(({ idNews }) => url.endsWith(`/news/archivio/${idNews}`));
  if (item) return asRecord('newsItem', item);
  const [start, end] = ['dataIniziale', 'dataFinale'].map((name) => fromAmericanDay(params.get(name)));
  const text = (params.get('cerca') ?? '').toLowerCase();
  const found = all.filter(({ data, oggetto, company }) =>
    instrument
      ? company === instrument.desc
      : toDay(data)! >= start! && toDay(data)! <= (end || '9') && oggetto.toLowerCase().includes(text),
  );
  const news = (instrument ? found : pageOf(found, params)).map(({ idNews, oggetto, data, agenzia }) => ({
    idNews,
    oggetto,
    data,
    agDesc: agenzia,
    testo: '',
  }));
  return asRecord('news', { news });
}
